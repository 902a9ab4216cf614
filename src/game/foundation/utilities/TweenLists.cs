using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// Helpers that the whole game shares. In this file: a component keeps the tweens that it starts in a list of its own
/// and stops them all when it is destroyed, so that none outlives it.
public static partial class CommonUtil
{
    /// Each stays where it is; nothing is called.
    public static void StopAllTweens(List<Tween>? tweens)
    {
        if (tweens == null) return;
        foreach (var tween in tweens) tween.Stop();
    }

    /// Each jumps to its end and makes its call, which may add tweens: those run on.
    public static void CompleteAllTweens(List<Tween>? tweens)
    {
        if (tweens == null) return;
        foreach (var tween in tweens.ToArray()) tween.Complete();
    }

    public static void AddTweenToList(List<Tween>? tweens, Tween tween) => tweens?.Add(tween);
}
