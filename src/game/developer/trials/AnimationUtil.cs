namespace Lavafall.Trials;

/// Movements that developers try out. Whoever passes a list can stop them.
public static class AnimationUtil
{
    const float BackSeconds = 0.1f, FadeSeconds = 0.3f, RiseSeconds = 0.5f;

    public static void TweenScale(Transform target, float endScale, float duration, List<Tween> tweens,
        Action? onComplete = null) =>
        tweens.Add(Tween.Scale(target, endScale, duration).OnComplete(() => onComplete?.Invoke()));

    /// Up and down, twice.
    public static void ScaleUpDown(Transform target, float scaleMultiplier, float duration, Action? onComplete = null) =>
        Tween.Scale(target, target.LocalScale * scaleMultiplier, new(duration) { Cycles = 4, CycleMode = CycleMode.Yoyo })
            .OnComplete(() => onComplete?.Invoke());

    /// Shakes it from side to side, less each time. The multiplier is the last swing, in parts of its width.
    public static IEnumerator Vibrate(UIRect target, int numStep, float vibrateAltitudeMultiplier, float duration,
        List<Tween> tweens)
    {
        var (home, swing) = (target.LocalPosition.X, target.Size.X * vibrateAltitudeMultiplier);
        for (var left = numStep; left >= 0; left--)
        {
            var isRight = left == numStep || left % 2 == 0;
            var tween = Tween.LocalPositionX(target, home + swing * (isRight ? left : -left), left > 0 ? duration : BackSeconds);
            tweens.Add(tween);
            yield return Wait.Until(() => !tween.IsAlive);
        }
    }

    /// It appears, rises and fades away.
    public static void ShowDamage(Text text, List<Tween> tweens)
    {
        var (place, home) = (text.Transform, text.Transform.LocalPosition);
        text.SetAlpha(0);
        text.SceneObject.SetActive(true);
        tweens.Add(Sequence.Create()
            .Chain(Tween.Alpha(text, 1, FadeSeconds))
            .Chain(Tween.LocalPositionY(place, home.Y + 1, RiseSeconds))
            .Insert(2 * FadeSeconds, Tween.Alpha(text, 0, FadeSeconds))
            .OnComplete(() =>
            {
                text.SetAlpha(1);
                text.SceneObject.SetActive(false);
                place.LocalPosition = home;
            }));
    }
}
