using System.Collections;
using System.Runtime.InteropServices;
using Lavafall.Engine;
using Lavafall.Engine.Animation;

/// Short ways to wait, to follow an animation and to move things.
public static class Extension
{
    const float UnknownAnimationLength = 4;

    /// Start it on a component of your own: the call never comes once that is switched off or destroyed.
    public static IEnumerator WaitTime(float time, Action? actionCompleted)
    {
        yield return Wait.Seconds(time);
        actionCompleted?.Invoke();
    }

    /// A looped animation completes at the end of each round.
    public static void OnCompleted(this TrackEntry entry, Action? actionCompleted) =>
        entry.Completed += _ => actionCompleted?.Invoke();

    public static void OnCompleted(this Task<TrackEntry> entry, Action? actionCompleted)
    {
        Follow().Forget();

        async Task Follow() => (await entry).OnCompleted(actionCompleted);
    }

    /// Calls back once the length of the clip has passed, whether it plays or not; without a clip after a second.
    public static void OnCompleted(this KeyframeClip? animationClip, Action? actionCompleted) =>
        Tween.Delay(animationClip?.Length ?? 1, actionCompleted);

    public static void ChangeSkin(this SkeletalGraphic skeleton, string nameSkin)
    {
        var figure = skeleton.GetSkeleton();
        var skin = new Skin("new_skin");
        skin.AddSkin(figure.Data.GetSkin(nameSkin));
        figure.Skin = skin;
        figure.SetSlotsToSetupPose();
        skeleton.Refresh();
    }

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

    public static void UpdateLine(this LineRenderer line, List<Vector2> points) =>
        line.SetPoints(CollectionsMarshal.AsSpan(points));

    /// Seconds; 4 when there is no clip of that name.
    public static float GetAnimationLenght(this KeyframeAnimator animator, string animationName,
        float speedAnimation = 1) =>
        animator.Find(animationName) is { } clip ? clip.Length / speedAnimation : UnknownAnimationLength;

    /// Brings an angle that is at most one turn off into 0 to 360.
    public static float ToAngle(this float f)
    {
        if (f < 0) f += 360;
        return f > 360 ? f - 360 : f;
    }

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

    public static Vector3 QuadraticLerp(Vector3 a, Vector3 b, Vector3 c, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return Vector3.Lerp(Vector3.Lerp(a, b, t), Vector3.Lerp(b, c, t), t);
    }
}
