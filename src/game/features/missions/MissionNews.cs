namespace Orvane.SceneFlow;

/// Explains each kind of mission once, before its first step, unless the player has looked at it himself.
public class MissionNews : News
{
    [Designer] MissionContainer missionContainer;

    protected override bool IsReady =>
        missionContainer is { IsStartEvent: true, IsShowInfo: false, IsOffered: false, HasSteps: false };

    public override void NoteTold() => missionContainer.NoteAnnounced();
}
