using Lavafall.Engine;

namespace Lavafall.SampleScenes;

/// Runs on the spot while the land passes by, and rests when he has arrived.
public class RunnerSample : PlayerLevelHome
{
    [Designer] float seconds = 3;
    [Designer] Lavafall.Engine.Animation.SkeletalAnimation figure;

    protected override void WhenStarted()
    {
        TellStart();
        After(seconds, () =>
        {
            figure.AnimationState!.SetAnimation(0, "idle", loop: true);
            TellArrival();
        });
    }
}
