namespace Orvane.SceneFlow;

/// Shows each new mission once, unless the player has looked at it himself.
public class MissionDue : PopupDue
{
    [Designer] MissionContainer missionContainer;

    public override bool AfterPopups => true;

    protected override bool TakeIfDue()
    {
        if (missionContainer is not { IsStartEvent: true, IsShowInfo: false, IsOffered: false }) return false;
        return missionContainer.IsOffered = true;
    }
}
