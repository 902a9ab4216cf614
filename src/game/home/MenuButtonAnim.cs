/*
 * Each enabling starts an endless routine that shuffles the list and plays one skeleton at a time,
 * waiting for its animation's length plus a pause.
 */
namespace Orvane.SceneFlow;

/// Moving pictures on buttons: one after the other stirs, each round in another order.
public class MenuButtonAnim : GameComponent
{
    const float FirstDelay = 0.1f;

    [Designer] readonly List<SkeletalGraphic> skeletons = [];
    [Designer] string animationName = "idle";
    [Designer] float delayBetween = 0.1f;

    protected override void OnEnabled() => StartRoutine(Stir());

    IEnumerator Stir()
    {
        yield return Wait.Seconds(FirstDelay);
        while (true)
        {
            var hasPlayed = false;
            skeletons.Shuffle();
            for (var i = 0; i < skeletons.Count; i++)
            {
                // Destroyed or disabled skeletons are passed over without a wait.
                if (skeletons[i].Alive() is not { IsActiveAndEnabled: true, AnimationState: { } state }) continue;
                hasPlayed = true;
                yield return Wait.Seconds(state.SetAnimation(0, animationName, loop: false).Length + delayBetween);
            }
            // With nothing to play, the loop would otherwise spin without end within one frame.
            if (!hasPlayed) yield return null;
        }
    }
}
