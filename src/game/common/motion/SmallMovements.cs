namespace Orvane.SceneFlow;

// Small movements. Each puts its tweens into the caller's list.
public static partial class CommonUtil
{
    const int ThereAndBackTwice = 4;

    /// Physics lets go of the body on the way.
    public static void MoveTo(Transform target, Vector3 destination, RigidBody body, List<Tween> tweens,
        Action? callback = null)
    {
        body.Simulated = false;
        tweens.Add(Tween.Position(target, destination, 0.5f).OnComplete(() =>
        {
            body.Simulated = true;
            callback?.Invoke();
        }));
    }

    public static void Rotate(Transform target, Vector3 endRotation, List<Tween> tweens, float duration) =>
        tweens.Add(Tween.Rotation(target, endRotation, duration));

    public static void ScaleUpDown(Transform target, List<Tween> tweens, float scaleMultiplier, float duration) =>
        tweens.Add(Tween.Scale(target, target.LocalScale * scaleMultiplier, Swing(duration)));

    /// A wobble that ends as it began.
    public static void RotateVibration(Transform target, List<Tween> tweens, float vibrationAngle, float duration,
        float startDelay)
    {
        var turned = target.EulerAngles + new Vector3(0, 0, vibrationAngle);
        tweens.Add(Tween.Delay(startDelay, () => tweens.Add(Tween.Rotation(target, turned, Swing(duration))), target));
    }

    /// Hops up and down, then once more to a third of the height. Run it as a routine of your own; it ends when its
    /// tween is stopped.
    public static IEnumerator VerticalVibrate(Transform target, List<Tween> tweens, float vibrationAltitude,
        float duration, float startDelay)
    {
        var ground = target.Position.Y;
        yield return Wait.Seconds(startDelay);
        foreach (var height in (float[])[ground + vibrationAltitude, ground, ground + vibrationAltitude / 3, ground])
        {
            var arrived = false;
            var leg = Tween.PositionY(target, height, duration).OnComplete(() => arrived = true);
            tweens.Add(leg);
            yield return Wait.Until(() => !leg.IsAlive);
            if (!arrived) yield break;
        }
    }

    /// A flash of colour on something that was hit.
    public static void OnHitColorEffect(Renderer renderer, List<Tween> tweens, Color startColor, Color endColor,
        float duration) =>
        tweens.Add(Tween.Custom(startColor, endColor, new(duration) { Cycles = 2, CycleMode = CycleMode.Yoyo },
            color => renderer.Color = color, renderer));

    static TweenOptions Swing(float duration) =>
        new(duration) { Cycles = ThereAndBackTwice, CycleMode = CycleMode.Yoyo };
}

public static partial class Extension
{
    public static Vector3 QuadraticLerp(Vector3 a, Vector3 b, Vector3 c, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector3.Lerp(Vector3.Lerp(a, b, t), Vector3.Lerp(b, c, t), t);
    }
}
