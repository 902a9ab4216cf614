namespace Orvane.LevelSystem;

/// A figure that closes the picture and then plays its part, before a bonus level.
public class TransitionBonus : GameComponent
{
    const float Pause = 0.2f;

    [Designer] SkeletalGraphic skeTransition;
    [Designer] string animClose;
    [Designer] string animPlay;
    [Designer] float timeDelay = 0.5f;

    protected override void OnStarted() => After(timeDelay, () =>
    {
        skeTransition.SceneObject.SetActive(true);
        Play(animClose).OnCompleted(() => After(Pause, () => Play(animPlay)));
    });

    TrackEntry Play(string animation) => skeTransition.AnimationState!.SetAnimation(0, animation, loop: false);
}
