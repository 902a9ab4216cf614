using Lavafall.Engine.Animation;

namespace Orvane.Skeletal;

/// Short ways to play and dress moving figures, on the board (SkeletalAnimation) and in the interface
/// (SkeletalGraphic).
/// Skins that are put together here are always named "temp"; each call makes a new one.
public static class Extension
{
    const string TempSkin = "temp";

    /// Seconds; 0 for an animation that the figure does not have.
    public static float Duration(this IFigure figure, string animationName) =>
        figure.Asset.Data.Duration(animationName);

    /// Starts the animation from its first picture, also when it plays already.
    public static T Play<T>(this T figure, string animationName, bool loop = false) where T : IFigure
    {
        (figure.Player.StartingAnimation, figure.Player.StartingLoop) = (animationName, loop);
        figure.Initialize(overwrite: true);
        return figure;
    }

    /// Changes smoothly from what plays now.
    public static SkeletalGraphic PlayOnly(this SkeletalGraphic figure, string animationName, bool loop = false)
    {
        figure.Initialize(overwrite: false);
        figure.AnimationState!.SetAnimation(0, animationName, loop);
        return figure;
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

    public static T ChangeSkin<T>(this T figure, string skinName) where T : IFigure => figure.ChangeSkins([skinName]);

    /// Lays the skins over each other; the later one wins. On the board a figure keeps them when it starts anew.
    public static T ChangeSkins<T>(this T figure, string[] skinNames) where T : IFigure
    {
        var skin = new Skin(TempSkin);
        foreach (var name in skinNames) skin.AddSkin(figure.GetSkeleton().Data.GetSkin(name));
        if (figure is SkeletalAnimation) figure.Player.InitialSkinName = TempSkin;
        return figure.Wear(skin);
    }

    /// Puts one thing into a slot. What other skins had brought goes back to how the figure was drawn.
    public static T ChangeAttachment<T>(this T figure, string slotName, string attachmentName) where T : IFigure
    {
        var skeleton = figure.GetSkeleton();
        var slot = skeleton.Data.FindSlot(slotName);
        var attachment = slot < 0 ? null : skeleton.GetAttachment(slot, attachmentName);
        if (attachment == null)
            throw new ArgumentException(
                $"{skeleton.Data.Name} has nothing called \"{attachmentName}\" for a slot \"{slotName}\".");
        var skin = new Skin(TempSkin);
        skin.SetAttachment(slot, slotName, attachment);
        return figure.Wear(skin);
    }

    /// Calls back once the length of the current animation has passed on the game's clock, whatever the figure does.
    public static T OnComplete<T>(this T figure, Action onComplete, EngineComponent? target = null) where T : IFigure
    {
        App.Delay(target, figure.LengthOfCurrent(), onComplete);
        return figure;
    }

    /// Tells the seconds that have passed, in each frame of that time.
    public static T OnUpdate<T>(this T figure, Action<float> onUpdate, EngineComponent? target = null) where T : IFigure
    {
        App.Delay(target, figure.LengthOfCurrent(), null, onUpdate);
        return figure;
    }

    static float LengthOfCurrent(this IFigure figure) =>
        figure.Duration(figure is SkeletalAnimation onBoard ? onBoard.AnimationName : figure.Player.StartingAnimation);

    public static T Wear<T>(this T figure, Skin skin) where T : IFigure
    {
        var skeleton = figure.GetSkeleton();
        skeleton.Skin = skin;
        skeleton.SetSlotsToSetupPose();
        figure.Refresh();
        return figure;
    }
}
