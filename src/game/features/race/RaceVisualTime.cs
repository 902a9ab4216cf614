namespace Orvane.SceneFlow;

/// How long the race still lasts, in its popup and below its button at home.
public class RaceVisualTime : EverySecond
{
    const int LastSeconds = 10;

    [Designer] Text textTimeSecondLeft;

    /// Around the text; gone when there is no race.
    [Designer] SceneObject clock;

    /// Counts the last seconds.
    [Designer] Audio? soundTick;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventNoParam endTimeRaceEvent;
    [Designer] RaceContainer raceContainer;

    bool isCounting;

    protected override void Show()
    {
        var (wasCounting, left) = (isCounting, Countdown.Shown(raceContainer.SecondsLeft));
        isCounting = left > 0;
        clock.SetActive(isCounting);
        textTimeSecondLeft.Value = Countdown.Format(left);
        if (isCounting && left < LastSeconds && soundTick != null) playAudioEvent.Play(soundTick);
        if (wasCounting && !isCounting) endTimeRaceEvent.Raise();
    }
}
