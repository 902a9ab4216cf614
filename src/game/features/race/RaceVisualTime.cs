namespace Orvane.SceneFlow;

/// How long the race still lasts, in its popup and below its button at home. There a badge tells of levels that the
/// player has won since he last looked.
public class RaceVisualTime : GameComponent
{
    const int Duration = 3600, LastSeconds = 10;

    [Designer] Text textTimeSecondLeft;

    /// Around the text; gone when there is no race.
    [Designer] SceneObject clock;
    [Designer] SceneObject? noti;

    /// Counts the last seconds.
    [Designer] Audio? soundTick;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventNoParam resetTimeRaceEvent, endTimeRaceEvent;
    [Designer] RaceContainer raceContainer;

    int SecondsLeft => Duration - (int)raceContainer.TimeFromStart().TotalSeconds;

    protected override void OnEnabled()
    {
        Listen(resetTimeRaceEvent, SetupTime);
        SetupTime();
    }

    public void SetupTime()
    {
        StopAllRoutines();
        var isOn = raceContainer.IsInEventTime();
        clock.SetActive(isOn);
        noti.Alive()?.SetActive(isOn && UserData.GetPreviousPointRace() != UserData.GetCurrentPointRace());
        if (isOn) StartRoutine(Countdown.Run(() => SecondsLeft, Show, endTimeRaceEvent.Raise));
    }

    void Show(string time)
    {
        textTimeSecondLeft.Value = time;
        if (soundTick != null && SecondsLeft is > 2 and <= LastSeconds) playAudioEvent.Play(soundTick);
    }
}
