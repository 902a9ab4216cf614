namespace Orvane.SceneFlow;

// Calls at the end of an animation, its length, and skins.
public static partial class Extension
{
    const float UnknownAnimationLength = 4;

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

    /// Seconds; 4 when there is no clip of that name.
    public static float GetAnimationLenght(this KeyframeAnimator animator, string animationName,
        float speedAnimation = 1) =>
        animator.Find(animationName) is { } clip ? clip.Length / speedAnimation : UnknownAnimationLength;

    public static void ChangeSkin(this SkeletalGraphic skeleton, string nameSkin)
    {
        var figure = skeleton.GetSkeleton();
        var skin = new Skin("new_skin");
        skin.AddSkin(figure.Data.GetSkin(nameSkin));
        figure.Skin = skin;
        figure.SetSlotsToSetupPose();
        skeleton.Refresh();
    }
}
