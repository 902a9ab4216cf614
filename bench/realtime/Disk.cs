using System.Reflection;
using Quenbys.Analytics;

namespace Lavafall.Bench.Realtime;

/// A store on a disk that is slow, or full: each call to it first meets the trouble.
class Disk : DispatchProxy
{
    IEventStore store = null!;
    Action trouble = null!;

    internal static IEventStore With(IEventStore store, Action trouble)
    {
        var troubled = Create<IEventStore, Disk>();
        ((Disk)(object)troubled).store = store;
        ((Disk)(object)troubled).trouble = trouble;
        return troubled;
    }

    protected override object? Invoke(MethodInfo? operation, object?[]? arguments)
    {
        trouble();
        return operation!.Invoke(store, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }
}
