namespace Zandor_Plenth.Component;

/// Plays the animations of one figure by their names, and calls back at their named moments.
public partial class AnimatorComponent : Orvane.GameComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;

    readonly Dictionary<string, Action> events = [];

    /// What was asked for last.
    public string AnimName { get; private set; } = "";

    /// Starts as soon as the figure is there. The speed is that of the whole figure.
    public async Task<TrackEntry> PlayAnimation(string animName, int index, bool loop, float speed)
    {
        AnimName = animName;
        var entry = await skeletonAnimation.PlayAnimation(animName, loop, speed, index);
        entry.EventRaised += HandleAnimationStateEvent;
        return entry;
    }

    /// After what plays now.
    public void AddAnimation(string animName, int index)
    {
        skeletonAnimation.GetSkeleton();
        skeletonAnimation.AnimationState!.AddAnimation(index, animName, false).EventRaised += HandleAnimationStateEvent;
    }

    public void Initialize(bool reload) => skeletonAnimation.Initialize(reload);

    /// One callback for a name; a later one takes its place.
    public void RegisterEvent(string eventName, Action callback) => events[eventName] = callback;

    void HandleAnimationStateEvent(TrackEntry entry, string name)
    {
        if (events.TryGetValue(name, out var callback)) callback();
    }
}
