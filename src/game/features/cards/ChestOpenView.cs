namespace Orvane.SceneFlow;

/// Opens chests of cards. What is in them is the player's before the first lid moves; the popup only shows it.
public class ChestOpenPopup : Popup<ChestOpenView>
{
    public override void DidPushEnter() => view.Play();
}

public class ChestOpenView : View
{
    const float ArrivalTime = 0.35f, ShakeTime = 0.4f, CardTime = 0.3f, CardStep = 255, Fall = 1400;

    /// Whoever looks away for a moment still sees his cards. Then the next chest comes, or what was there before.
    const float TimeForCards = 5;

    [Designer] CardContainer cards;
    [Designer] AchievementTaskSO achievementCardCollected;
    [Designer] Image chest;
    [Designer] SceneObject glow, hint;

    /// What cards are for, beside the first ones. Who opens them in his album sees it.
    [Designer] SceneObject purpose;

    /// In the order of the chests.
    [Designer] Sprite[] closed, opened;
    [Designer] UIRect row;
    [Designer] DrawnCardItem item;

    /// Anywhere on the screen: hurries.
    [Designer] Button buttonTap;
    [Designer] Audio soundChest, soundDeal, soundTurn, soundNew, soundRare;

    readonly Queue<(int Kind, DrawnCard[] Cards)> chests = [];
    Vector3? start;
    bool isTapped;

    /// Right after the chests have been earned or paid. `posChestStart` is where the first one stands; one from the
    /// victory (`typeChestMove` 1) falls from above, also when nobody has called this.
    public void SetUp(Action? actionClose, Vector3? posChestStart, int typeChestMove)
    {
        purpose.SetActive(cards.Count == 0 && typeChestMove == 1);
        (ActionClose, start) = (actionClose, typeChestMove == 1 ? null : posChestStart);
        for (var kind = 0; kind < ChestsToOpen.Kinds; kind++)
            for (var left = ChestsToOpen.Take(kind); left > 0; left--) chests.Enqueue((kind, cards.Open(cards.chests[kind])));
    }

    public override Task Initialize()
    {
        if (chests.Count == 0) SetUp(null, null, typeChestMove: 1);
        buttonTap.OnClick.Add(() => isTapped = true);
        chest.SceneObject.SetActive(false);
        glow.SetActive(false);
        hint.SetActive(false);
        return Task.CompletedTask;
    }

    internal void Play() => StartRoutine(OpenAll());

    IEnumerator OpenAll()
    {
        while (chests.TryDequeue(out var next))
        {
            yield return Open(next.Kind, next.Cards);
            hint.SetActive(true);
            isTapped = false;
            yield return Pause(TimeForCards);
            hint.SetActive(false);
        }
        achievementCardCollected.SetTarget(cards.Count);
        yield return Wait.Until(() => PopupContainer.Of(Transform) is { IsInTransition: false });
        CloseByPlayer();
    }

    IEnumerator Open(int kind, DrawnCard[] drawn)
    {
        Preparation.Of(Array.ConvertAll(drawn, one => one.Card.picture)).Forget();
        row.Clear();
        isTapped = false;
        glow.SetActive(false);
        yield return Arrive(kind);
        chest.Sprite = opened[kind];
        glow.SetActive(true);
        playAudioEvent.Play(soundChest);
        var shown = Array.ConvertAll(drawn, _ => ObjectUtils.InstantiateTemplate(item, row));
        for (var i = 0; i < drawn.Length; i++)
        {
            playAudioEvent.Play(soundDeal);
            shown[i].Fly(chest.Transform.Position, new((i - (drawn.Length - 1) / 2f) * CardStep, 0, 0), CardTime);
        }
        yield return Pause(CardTime);
        for (var i = 0; i < drawn.Length; i++)
        {
            shown[i].Turn(drawn[i], CardTime);
            playAudioEvent.Play(!drawn[i].IsNew ? soundTurn : drawn[i].Card.rarity < CardRarity.Epic ? soundNew : soundRare);
            yield return Pause(CardTime);
        }
    }

    IEnumerator Arrive(int kind)
    {
        var place = chest.Transform;
        var rest = place.LocalPosition;
        chest.SceneObject.SetActive(true);
        chest.Sprite = closed[kind];
        if (start is { } from) place.Position = from;
        else place.LocalPosition = rest + new Vector3(0, Fall, 0);
        start = null;
        Tween.LocalPosition(place, rest, (ArrivalTime, Ease.OutCubic));
        yield return Wait.Seconds(ArrivalTime);
        var shaking = Tween.ShakePosition(place, new(14, 6, 0), ShakeTime);
        yield return Pause(ShakeTime);
        shaking.Stop();
        place.LocalPosition = rest;
    }

    /// Over at once when the player has tapped.
    IEnumerator Pause(float seconds)
    {
        var end = Time.PreciseNow + seconds;
        yield return Wait.Until(() => isTapped || Time.PreciseNow >= end);
    }
}
