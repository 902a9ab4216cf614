using Lavafall.Engine.Animation;

namespace Orvane.Skeletal;

/// Short ways to play and dress moving figures, on the board (SkeletalAnimation) and in the interface
/// (SkeletalGraphic).
/// Skins that are put together here are always named "temp"; each call makes a new one.
public static class Extension
{
    const string TempSkin = "temp";

    /// Seconds; 0 for an animation that the figure does not have.
    public static float Duration(this SkeletalAnimation skeleton, string animationName) =>
        skeleton.Asset.Data.Duration(animationName);
    public static float Duration(this SkeletalGraphic skeleton, string animationName) =>
        skeleton.Asset.Data.Duration(animationName);

    /// Starts the animation from its first picture, also when it plays already.
    public static SkeletalAnimation Play(this SkeletalAnimation skeleton, string animationName, bool loop = false)
    {
        skeleton.ClearState();
        (skeleton.AnimationName, skeleton.Loop) = (animationName, loop);
        skeleton.Initialize(overwrite: true);
        return skeleton;
    }

    public static SkeletalGraphic Play(this SkeletalGraphic skeleton, string animationName, bool loop = false)
    {
        (skeleton.StartingAnimation, skeleton.StartingLoop) = (animationName, loop);
        skeleton.Initialize(overwrite: true);
        return skeleton;
    }

    /// Changes smoothly from what plays now.
    public static SkeletalGraphic PlayOnly(this SkeletalGraphic skeleton, string animationName, bool loop = false)
    {
        skeleton.Initialize(overwrite: false);
        skeleton.AnimationState!.SetAnimation(0, animationName, loop);
        return skeleton;
    }

    /// Waits until the figure is there, then plays on one track. The speed is that of the whole figure.
    public static async Task<TrackEntry> PlayAnimation(this SkeletalAnimation skeletonAnimation, string animName,
        bool loop = false, float speed = 1, int index = 0)
    {
        await Frames.Until(() => skeletonAnimation.AnimationState != null || skeletonAnimation.IsDestroyed);
        if (skeletonAnimation.AnimationState is not { } state)
            throw new OperationCanceledException($"{skeletonAnimation} was destroyed before it could play {animName}.");
        skeletonAnimation.TimeScale = speed;
        var entry = state.SetAnimation(index, animName, loop);
        skeletonAnimation.Refresh();
        return entry;
    }

    public static SkeletalAnimation ChangeSkin(this SkeletalAnimation skeleton, string skinName) =>
        skeleton.ChangeSkins([skinName]);
    public static SkeletalGraphic ChangeSkin(this SkeletalGraphic skeleton, string skinName) =>
        skeleton.ChangeSkins([skinName]);

    /// Lays the skins over each other; the later one wins.
    public static SkeletalAnimation ChangeSkins(this SkeletalAnimation skeleton, string[] skinNames)
    {
        Wear(skeleton.GetSkeleton(), Combine(skeleton.GetSkeleton().Data, skinNames));
        skeleton.InitialSkinName = TempSkin;
        skeleton.Refresh();
        return skeleton;
    }

    public static SkeletalGraphic ChangeSkins(this SkeletalGraphic skeleton, string[] skinNames)
    {
        Wear(skeleton.GetSkeleton(), Combine(skeleton.GetSkeleton().Data, skinNames));
        skeleton.Refresh();
        return skeleton;
    }

    /// Puts one thing into a slot. What other skins had brought goes back to how the figure was drawn.
    public static SkeletalAnimation ChangeAttachment(this SkeletalAnimation skeleton, string slotName,
        string attachmentName)
    {
        Wear(skeleton.GetSkeleton(), Single(skeleton.GetSkeleton(), slotName, attachmentName));
        skeleton.Refresh();
        return skeleton;
    }

    public static SkeletalGraphic ChangeAttachment(this SkeletalGraphic skeleton, string slotName,
        string attachmentName)
    {
        Wear(skeleton.GetSkeleton(), Single(skeleton.GetSkeleton(), slotName, attachmentName));
        skeleton.Refresh();
        return skeleton;
    }

    /// Calls back once the length of the current animation has passed on the game's clock, whatever the figure does.
    public static SkeletalAnimation OnComplete(this SkeletalAnimation skeleton, Action onComplete,
        EngineComponent? target = null)
    {
        App.Delay(target, skeleton.Duration(skeleton.AnimationName), onComplete);
        return skeleton;
    }

    public static SkeletalGraphic OnComplete(this SkeletalGraphic skeleton, Action onComplete,
        EngineComponent? target = null)
    {
        App.Delay(target, skeleton.Duration(skeleton.StartingAnimation), onComplete);
        return skeleton;
    }

    /// Tells the seconds that have passed, in each frame of that time.
    public static SkeletalAnimation OnUpdate(this SkeletalAnimation skeleton, Action<float> onUpdate,
        EngineComponent? target = null)
    {
        App.Delay(target, skeleton.Duration(skeleton.AnimationName), null, onUpdate);
        return skeleton;
    }

    public static SkeletalGraphic OnUpdate(this SkeletalGraphic skeleton, Action<float> onUpdate,
        EngineComponent? target = null)
    {
        App.Delay(target, skeleton.Duration(skeleton.StartingAnimation), null, onUpdate);
        return skeleton;
    }

    static Skin Combine(SkeletonData data, string[] skinNames)
    {
        var skin = new Skin(TempSkin);
        foreach (var name in skinNames) skin.AddSkin(data.GetSkin(name));
        return skin;
    }

    static Skin Single(Skeleton figure, string slotName, string attachmentName)
    {
        var slot = figure.Data.FindSlot(slotName);
        var attachment = slot < 0 ? null : figure.GetAttachment(slot, attachmentName);
        if (attachment == null)
            throw new ArgumentException(
                $"{figure.Data.Name} has nothing called \"{attachmentName}\" for a slot \"{slotName}\".");
        var skin = new Skin(TempSkin);
        skin.SetAttachment(slot, slotName, attachment);
        return skin;
    }

    static void Wear(Skeleton figure, Skin skin)
    {
        figure.Skin = skin;
        figure.SetSlotsToSetupPose();
    }
}
