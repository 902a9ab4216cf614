namespace Orvane.SceneFlow;

public static partial class CommonUtil
{
    /// Each jumps to its end and makes its call, which may add tweens: those run on.
    public static void CompleteAllTweens(List<Tween>? tweens)
    {
        if (tweens == null) return;
        foreach (var tween in tweens.ToArray()) tween.Complete();
    }

    public static void AddTweenToList(List<Tween>? tweens, Tween tween) => tweens?.Add(tween);
}
