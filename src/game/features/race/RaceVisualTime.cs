using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// How long the race still lasts, in its popup and below its button at home. There a badge tells of levels that the
/// player has won since he last looked.
public class RaceVisualTime : GameComponent
{
    const int Duration = 3600;

    [Designer] Text textTimeSecondLeft;

    /// Around the text; gone when there is no race.
    [Designer] SceneObject clock;
    [Designer] SceneObject? noti;
    [Designer] ScriptableEventNoParam resetTimeRaceEvent, endTimeRaceEvent;
    [Designer] RaceContainer raceContainer;

    int SecondsLeft => Duration - (int)raceContainer.TimeFromStart().TotalSeconds;

    protected override void WhenCreated() => Listen(resetTimeRaceEvent, SetupTime);
    protected override void OnEnabled() => SetupTime();

    public void SetupTime()
    {
        StopAllRoutines();
        var isOn = raceContainer.IsInEventTime();
        clock.SetActive(isOn);
        noti.Alive()?.SetActive(isOn && UserData.GetPreviousPointRace() != UserData.GetCurrentPointRace());
        if (isOn) StartRoutine(Countdown.Run(() => SecondsLeft, time => textTimeSecondLeft.Value = time, endTimeRaceEvent.Raise));
    }
}
