namespace Orvane.SceneFlow;

/// Shows at home what the player has done for his mission since he was there last. While he looks at another page, it
/// waits.
public class MissionRewardsDue : OpensByItself
{
    [Designer] MissionContainer missionContainer;
    [Designer] MissionProgressUI progress;

    public override bool CanWait => false;

    public override bool OpenIfDue()
    {
        if (!missionContainer.IsStartEvent || missionContainer.IsUpdateProgress || !progress.IsActiveAndEnabled) return false;
        progress.CheckRewardMissionAndSetUp();
        return true;
    }
}
