namespace Orvane.SceneFlow;

public static partial class CommonUtil
{
    public static void HorizontalVibration(Transform target, List<Tween> tweens, float vibrationAngle, float duration,
        float startDelay) => RotateVibration(target, tweens, vibrationAngle, duration, startDelay);
}

public static partial class Extension
{
    /// Out to a multiple of the present size, and back.
    public static void DoScale(this SceneObject go, float scale, float timeScale, float timeBack,
        Action? actionCompleted = null, Ease ease = Ease.Default)
    {
        var transform = go.Transform;
        Tween.StopAll(transform);
        var size = transform.LocalScale;
        Tween.Scale(transform, size * scale, (timeScale, ease)).OnComplete(
            () => Tween.Scale(transform, size, timeBack).OnComplete(() => actionCompleted?.Invoke()));
    }

    public static void ScaleOneTime(this SceneObject go, float scale, float timeScale, Action? actionCompleted = null,
        Ease ease = Ease.Default) =>
        Tween.Scale(go.Transform, scale, (timeScale, ease)).OnComplete(() => actionCompleted?.Invoke());

    /// Along a curve that leaves a towards b and arrives at c, by 1/50 of it in each frame; ends at `timeMove` of it.
    public static IEnumerator Move3(this Transform transform, Vector3 a, Vector3 b, Vector3 c, float timeMove,
        Action? actionCompleted = null)
    {
        const int stepsOfCurve = 50;
        for (var step = 1; (step - 1) / (float)stepsOfCurve < timeMove; step++)
        {
            transform.Position = QuadraticLerp(a, b, c, step / (float)stepsOfCurve);
            yield return null;
        }
        actionCompleted?.Invoke();
    }
}
