using System.Diagnostics;
using System.Reflection;
using Lavafall.Engine;
using Orvane;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Program;

/// Tells who tries out a level how it ends. A debug build also names the code that has decided it, and its callers.
static class OutcomeReport
{
    const int Callers = 4;

    /// Optimised code leaves methods out of the trace, and half of it would mislead.
    static readonly bool knowsCallers =
        typeof(LevelRoot).Assembly.GetCustomAttribute<DebuggableAttribute>() is { IsJITOptimizerDisabled: true };

    internal static void Follow(Runtime game) => game.AsGame(() =>
    {
        Content.Asset<ScriptableEventNoParam>("win_level").OnRaised += () => Tell("won");
        Content.Asset<ScriptableEventNoParam>("lose_level").OnRaised += () => Tell("lost");
        Content.Asset<ScriptableEventNoParam>("picture_restored").OnRaised += () => Tell("won");
    });

    static void Tell(string outcome) => Console.WriteLine($"The level is {outcome}{(knowsCallers ? Cause() : ".")}");

    static string Cause()
    {
        var callers = new List<string>();
        foreach (var frame in new StackTrace().GetFrames())
            if (callers.Count < Callers && frame.GetMethod() is { DeclaringType: { } type } method
                && type.Assembly == typeof(LevelRoot).Assembly)
                callers.Add(Name(type, method.Name));
        return callers.Count > 0
            ? $": {string.Join(" < ", callers)}"
            : ", by a delayed Raise; --holders shows who has the channel.";
    }

    /// A lambda goes by the name of the method around it.
    static string Name(Type type, string method)
    {
        while (type.Name.StartsWith('<') && type.DeclaringType is { } outer) type = outer;
        return $"{type.Name}.{(method.StartsWith('<') ? method[1..method.IndexOf('>')] : method)}";
    }
}
