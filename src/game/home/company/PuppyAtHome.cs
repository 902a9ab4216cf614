namespace Orvane.SceneFlow;

/// The puppy beside the king. He sits at a mound in which he has found something, or at a sack that he has fetched; a tap, and he hands
/// it over.
public class PuppyAtHome : GameComponent
{
    const float TimeToRead = 4, TimeToLook = 0.8f, TimeUntilChest = 3;

    [Designer] Button buttonTap;
    [Designer] Image mound;

    /// What he has fetched can also be taken elsewhere. It looks different, or a find would seem to vanish then.
    [Designer] Sprite foundPicture, fetchedPicture;
    [Designer] SkeletalAnimation puppy;
    [Designer] PuppyFinds finds;
    [Designer] PuppyErrands errands;

    /// With a place for how many there are.
    [Designer] readonly Dictionary<FindKind, LocaleText> words;
    [Designer] LocaleText fetchedText, tomorrowText;
    [Designer] RewardFlight rewardFlight;
    [Designer] Home home;
    [Designer] string popupCards = "CardCollectionPopup", popupChest = "ChestOpenPopup";
    [Designer] Audio soundBark;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventNoParam secondEvent;

    double nextFind;

    /// He has announced a chest, which opens then.
    double chestOpens;

    protected override void OnCreated()
    {
        buttonTap.OnClick.Add(Answer);
        Listen(secondEvent, ShowMound);
    }

    protected override void OnEnabled() => ShowMound();

    /// What he has found next comes when the player has looked at the last.
    void ShowMound()
    {
        mound.SceneObject.SetActive((finds.IsWaiting || errands.IsWaiting) && Time.PreciseNow >= nextFind);
        mound.Sprite = finds.IsWaiting ? foundPicture : fetchedPicture;
    }

    void Answer()
    {
        if (Time.PreciseNow < chestOpens) return;
        playAudioEvent.Play(soundBark);
        Leap();
        if (finds.IsWaiting) Dig();
        else if (errands.IsWaiting) AnswerBubble.Say(Transform, Fetch(), TimeToRead);
        else AnswerBubble.Say(Transform, tomorrowText.Value!, TimeToRead);
    }

    void Leap()
    {
        puppy.AnimationName = "jump";
        After(TimeToLook, () => puppy.AnimationName = "happy");
    }

    void Dig()
    {
        var find = finds.Dig(hasCards: home.IsOpen(popupCards));
        nextFind = Time.PreciseNow + TimeToRead;
        ShowMound();
        var said = words[find.Kind].Fill($"{find.Count}");
        if (errands.IsWaiting) said += $"\n{Fetch()}";
        AnswerBubble.Say(Transform, said, TimeToRead);
        if (find.Kind == FindKind.Cards)
        {
            chestOpens = Time.PreciseNow + TimeUntilChest;
            After(TimeUntilChest, OpenChest);
        }
        if (find.Kind == FindKind.Coins) rewardFlight.Start(ETypeResource.Coin, find.Count, mound.Transform);
        if (find.Kind == FindKind.Stars) rewardFlight.Start(ETypeResource.Star, find.Count, mound.Transform);
    }

    /// If the player has gone elsewhere, it waits in its mound.
    void OpenChest()
    {
        if (!home.IsCalm) return;
        AnswerBubble.Hush();
        finds.TakeChest();
        home.Show(popupChest);
    }

    /// Says what else has waited for the player.
    string Fetch()
    {
        var fetched = errands.Fetch();
        rewardFlight.Start(fetched, mound.Transform);
        return fetchedText.Fill(ItemRewardPackage.Write(fetched, "  "));
    }
}
