using System.Runtime.ExceptionServices;

namespace Lavafall.Engine.Drawing;

/// Work on all cores that fails like ordinary work: with the first problem itself, not with a bundle of them.
static class SideBySide
{
    public static void Run<T>(IReadOnlyCollection<T> items, Action<T> action)
    {
        try
        {
            Parallel.ForEach(items, action);
        }
        catch (AggregateException problems)
        {
            ExceptionDispatchInfo.Throw(problems.Flatten().InnerExceptions[0]);
        }
    }

    public static TResult[] Convert<T, TResult>(IReadOnlyList<T> items, Func<T, TResult> action)
    {
        var results = new TResult[items.Count];
        var places = new int[results.Length];
        for (var i = 0; i < places.Length; i++) places[i] = i;
        Run(places, i => results[i] = action(items[i]));
        return results;
    }
}
