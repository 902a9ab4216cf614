namespace Orvane.SceneFlow;

/// The king before his castle. He is glad when somebody comes back after days, and answers a tap: what he looks forward to, or
/// whatever comes to his mind.
public class KingAtHome : GameComponent
{
    const int DaysToBeMissed = 2;
    const float TimeToRead = 4, TimeToCheer = 1.8f;

    [Designer] Button buttonTap;
    [Designer] KeyframeAnimator figures;
    [Designer] DecorContainer decorContainer;
    [Designer] RoomKeepsake[] keepsakes;
    [Designer] Home home;

    /// When somebody comes back.
    [Designer] LocaleText[] welcomes;

    /// After what his room still lacks.
    [Designer] LocaleText[] thoughts;

    /// With places for the room, and for how many pieces it lacks.
    [Designer] LocaleText missingText;

    /// With places for the room that is complete, and for what it adds here.
    [Designer] LocaleText keepsakeText;
    [Designer] Audio soundJoy;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventNoParam secondEvent;

    bool isGlad;
    int taps;

    protected override void OnCreated()
    {
        buttonTap.OnClick.Add(Answer);
        Listen(secondEvent, Speak);
    }

    /// Of himself, one thing at a time.
    void Speak()
    {
        isGlad |= DaysAway() >= DaysToBeMissed;
        if (!home.IsCalm || AnswerBubble.IsShown) return;
        if (isGlad) Say(welcomes.PickRandom()!.Value!);
        else if (Array.Find(keepsakes, one => one.IsDue) is { } keepsake) Show(keepsake);
        isGlad = false;
    }

    void Show(RoomKeepsake keepsake)
    {
        keepsake.Come();
        playAudioEvent.Play(soundJoy);
        Say(keepsakeText.Fill(keepsake.Title.Value!, keepsake.words.Value!));
    }

    /// Since somebody was here, told once.
    static int DaysAway()
    {
        const string Key = "day_at_home";
        var (today, seen) = (Calendar.Now.Date, Data.Load(Key, DateTime.MinValue).Date);
        if (seen == today) return 0;
        Data.Save(Key, today);
        return seen == DateTime.MinValue ? 0 : (today - seen).Days;
    }

    void Answer()
    {
        var room = decorContainer.CurrentRoomData;
        var missing = room.ListDecorItemDataNoUnLock.Count;
        var tellsOfRoom = taps++ % 2 == 0 && DecorContainer.IsKnown && missing > 0;
        Say(tellsOfRoom ? missingText.Fill(room.Title.Value!, $"{missing}") : thoughts[taps / 2 % thoughts.Length].Value!);
    }

    void Say(string words)
    {
        figures.Play("cheer");
        After(TimeToCheer, () => figures.Play("wait"));
        AnswerBubble.Say(Transform, words, TimeToRead);
    }
}
