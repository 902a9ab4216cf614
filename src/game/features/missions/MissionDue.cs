namespace Orvane.SceneFlow;

/// Begins the next mission when the last one is over, and shows it.
public class MissionDue : PopupDue
{
    [Designer] MissionContainer missionContainer;

    public override bool AfterPopups => true;

    protected override bool TakeIfDue()
    {
        if (!missionContainer.IsCanResetEvent) return false;
        missionContainer.ResetNewEvent();
        return true;
    }
}
