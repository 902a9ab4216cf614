namespace Orvane.SceneFlow;

/// Explains each new mission once, before its first step, unless the player has looked at it himself.
public class MissionNews : News
{
    [Designer] MissionContainer missionContainer;

    protected override bool IsReady => missionContainer.IsCanResetEvent
        || missionContainer is { IsStartEvent: true, IsShowInfo: false, IsOffered: false, HasSteps: false };

    public override void NoteTold()
    {
        if (missionContainer.IsCanResetEvent) missionContainer.ResetNewEvent();
        missionContainer.IsOffered = true;
    }
}
