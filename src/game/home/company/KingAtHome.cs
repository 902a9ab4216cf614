namespace Orvane.SceneFlow;

/// The king before his castle. He is glad about a room that is complete, and when somebody comes back after days; he tells of his
/// dream when it isn't far any more and thanks for it, and answers a tap: what he looks forward to, or whatever comes to his mind.
public class KingAtHome : GameComponent
{
    const int DaysToBeMissed = 2;
    const string DreamKey = "dream_of_king", WelcomesKey = "welcomes_of_king";
    const float TimeToRead = 4, TimeToCheer = 1.8f;

    /// Later the player has been busy at home, and is greeted no more.
    const float TimeToGreet = 30;

    /// By then whoever comes home has heard what is new, and hasn't found anything to do.
    const int SecondsOfSilence = 8;

    [Designer] Button buttonTap;
    [Designer] KeyframeAnimator figures;
    [Designer] DecorContainer decorContainer;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] RoomKeepsake[] keepsakes;
    [Designer] Home home;

    /// When somebody comes back, one after the other.
    [Designer] LocaleText[] welcomes;

    /// After what his room still lacks.
    [Designer] LocaleText[] thoughts;

    /// With places for the room, and for how many pieces it lacks.
    [Designer] LocaleText missingText;

    /// Of something to wear: with places for it and for its price.
    [Designer] LocaleText dreamText;

    /// When it is his, with a place for it.
    [Designer] LocaleText thanksText;

    /// Whatever costs less is no dream.
    [Designer] int priceOfDreams;
    [Designer] string pageWardrobe = "OutfitPage";
    [Designer] Audio soundJoy;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventNoParam secondEvent;

    bool hasThanked;
    int taps, silence;
    double lastGreeting;

    protected override void OnCreated()
    {
        lastGreeting = Time.PreciseNow + TimeToGreet;
        buttonTap.OnClick.Add(Answer);
        Listen(secondEvent, Speak);
    }

    /// Of himself, one thing at a time.
    void Speak()
    {
        if (Absence.IsLong) lastGreeting = Time.PreciseNow + TimeToGreet;
        if (!home.IsCalm || AnswerBubble.IsShown)
        {
            silence = 0;
            return;
        }
        var daysAway = Absence.Days;
        Absence.NoteDay();
        if (NewKeepsake is { } keepsake) Show(keepsake);
        else if (daysAway >= DaysToBeMissed && Time.PreciseNow < lastGreeting) Say(NextWelcome());
        else if (Told is { Value.isUnlocked: true } fulfilled) Thank(fulfilled);
        else if (++silence > SecondsOfSilence && !hasThanked && Told == null && Dream is { } dream && UserData.GetCurrentCoin() >= dream.Value.coin / 2)
            Say(TellOf(dream));
    }

    string NextWelcome()
    {
        var said = Data.Load(WelcomesKey, 0);
        Data.Save(WelcomesKey, said + 1);
        return welcomes[said % welcomes.Length].Value!;
    }

    RoomKeepsake? NewKeepsake => Array.Find(keepsakes, one => one.IsDue);

    /// What he has spoken of: that stays his dream until it is his.
    OutfitUnitVariable? Told => outfitContainer.Find(Data.Load(DreamKey, ""));

    /// Something to save for.
    OutfitUnitVariable? Dream => Told ?? (home.IsOpen(pageWardrobe) && outfitContainer.NextToSaveFor is { } piece
        && piece.Value.coin >= priceOfDreams ? piece : null);

    string TellOf(OutfitUnitVariable dream)
    {
        Data.Save(DreamKey, dream.Name);
        return dreamText.Fill(dream.Value.name.Value!, $"{dream.Value.coin}");
    }

    /// Until the player comes home again he wishes for nothing more.
    void Thank(OutfitUnitVariable fulfilled)
    {
        hasThanked = true;
        Data.Save(DreamKey, "");
        playAudioEvent.Play(soundJoy);
        Say(thanksText.Fill(fulfilled.Value.name.Value!));
    }

    void Show(RoomKeepsake keepsake)
    {
        keepsake.Come();
        playAudioEvent.Play(soundJoy);
        Say(keepsake.words.Value!);
    }

    void Answer()
    {
        if (NewKeepsake is { } keepsake)
        {
            Show(keepsake);
            return;
        }
        var room = decorContainer.CurrentRoomData;
        var missing = room.ListDecorItemDataNoUnLock.Count;
        var answers = new List<string>();
        if (DecorContainer.IsKnown && missing > 0) answers.Add(missingText.Fill(room.Title.Value!, $"{missing}"));
        if (!hasThanked && Dream is { } dream) answers.Add(TellOf(dream));
        answers.Add(thoughts[taps / (answers.Count + 1) % thoughts.Length].Value!);
        Say(answers[taps++ % answers.Count]);
    }

    void Say(string words)
    {
        figures.Play("cheer");
        After(TimeToCheer, () => figures.Play("wait"));
        AnswerBubble.Say(Transform, words, TimeToRead);
    }
}
