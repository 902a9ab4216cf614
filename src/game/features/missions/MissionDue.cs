namespace Orvane.SceneFlow;

/// Shows each new mission once when the player comes home, unless he has looked at it himself.
public class MissionDue : PopupDue
{
    [Designer] MissionContainer missionContainer;

    protected override bool TakeIfDue()
    {
        if (missionContainer is not { IsStartEvent: true, IsShowInfo: false, IsOffered: false }) return false;
        return missionContainer.IsOffered = true;
    }
}
