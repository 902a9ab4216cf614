namespace Orvane.SceneFlow;

/// The mission bar at home, which leads to the mission. It is there as long as one runs and has prizes left, begins the next one,
/// and says how near its prize is.
public class MissionButton : HomeButton
{
    const float TimeToRead = 4;

    [Designer] MissionContainer missionContainer;
    [Designer] KingdomContainer kingdomContainer;
    [Designer] ScriptableEventNoParam secondEvent;

    /// Where it speaks from, and its words: with a place for what is missing.
    [Designer] Transform mouth;
    [Designer] LocaleText callText;

    /// He had all prizes when he came.
    bool isDone;

    public override bool IsOpen => missionContainer.IsStartEvent;
    public override int Level => missionContainer.FirstLevel;

    protected override void OnStarted()
    {
        base.OnStarted();
        isDone = missionContainer is { IsComplete: true, IsUpdateProgress: true };
        Listen(secondEvent, Follow);
        Follow();
    }

    public override void WhenOpened(Popup popup)
    {
        Need<MissionProgressUI>().CatchUp();
        ((MissionPopup)popup).View.SetAction(null, GoOn);
    }

    void GoOn()
    {
        if (missionContainer.MissionCurrentPage is { } page)
        {
            kingdomContainer.Wish = KingdomWish.Attack;
            home.Show(page);
        }
        else home.Play("popup_mission");
    }

    void Follow()
    {
        if (missionContainer.IsCanResetEvent) missionContainer.ResetNewEvent();
        isDone &= missionContainer.IsComplete;
        SceneObject.SetActive(missionContainer.IsStartEvent && !isDone);
        if (!missionContainer.IsStartEvent || missionContainer.IsAnnounced || !home.IsCalm || AnswerBubble.IsShown) return;
        missionContainer.NoteAnnounced();
        AnswerBubble.Say(mouth, callText.Fill($"{missionContainer.CountToNextPrize}"), TimeToRead);
    }
}
