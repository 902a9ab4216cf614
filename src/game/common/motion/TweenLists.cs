namespace Orvane.SceneFlow;

/// Helpers that the whole game shares, each file by its subject. Here: lists of tweens, for whoever has to end several
/// before what they move is gone.
public static partial class CommonUtil
{
    /// Each stays where it is; nothing is called.
    public static void StopAllTweens(List<Tween>? tweens)
    {
        if (tweens == null) return;
        foreach (var tween in tweens) tween.Stop();
    }
}
