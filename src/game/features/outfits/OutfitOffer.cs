namespace Orvane.SceneFlow;

/// The button below a piece that the player only tries on: it sells the piece, or leads to where it can be had.
public class OutfitOffer : GameComponent
{
    const string Gifts = "DailyRewardPopup", Suitcases = "LuckyWheelPopup", Rooms = "AreaTaskPopup";

    [Designer] OutfitWay way;
    [Designer] LocaleTextComponent textPiece, textLevel;
    [Designer] LocaleText opensAtText, completeFirstText;

    /// On the button, with a place for the level, and for the room that brings it.
    [Designer] LocaleText levelText, roomText;
    [Designer] IBringsOutfits rooms;
    [Designer] ResourceWays waysToCoins;
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] RewardedOffer rewardedOffer;
    [Designer] Home home;
    [Designer] ScriptableEventNoParam eventUpdateCoin;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] Audio soundBuy;

    OutfitUnitVariable piece;

    /// A piece has become the player's.
    public Action<OutfitUnitVariable>? Got { get; set; }

    public void Show(OutfitUnitVariable piece)
    {
        this.piece = piece;
        SceneObject.SetActive(!piece.Value.isUnlocked);
        textPiece.Variable = piece.Value.name;
        way.Show(piece.Value);
        var isLocked = Place is { } place && !home.IsOpen(place);
        var room = isLocked ? null : rooms.PlaceOf(piece);
        way.SceneObject.SetActive(!isLocked && room == null);
        textLevel.SceneObject.SetActive(isLocked || room != null);
        if (room != null) textLevel.Show(roomText, room.Title.Value!);
        else if (isLocked) textLevel.Show(levelText, $"{home.LevelOf(Place!)}");
        Need<Button>().Interactable = !isLocked && room is not { First: not null }
            && (piece.Value.unlockType != OutfitUnlockType.Coin || piece.Value.IsAffordable);
    }

    protected override void OnCreated()
    {
        Need<Button>().OnClick.Add(Take);
        Need<UI.UIButton>().OnRefused.Add(SayWhy);
        Listen(eventUpdateCoin, () =>
        {
            if (SceneObject.ActiveSelf) Show(piece);
        });
    }

    /// Where at home the piece may turn up.
    string? Place => piece.Value.unlockType switch
    {
        OutfitUnlockType.DailyReward => Gifts,
        OutfitUnlockType.OpenSuitcase => Suitcases,
        OutfitUnlockType.Room => Rooms,
        _ => null,
    };

    void SayWhy()
    {
        if (Place is { } place)
            AnswerBubble.Say(Transform, home.IsOpen(place) && rooms.PlaceOf(piece)?.First is { } first
                ? completeFirstText.Fill(first.Value!) : opensAtText.Fill($"{home.LevelOf(place)}"));
        else waysToCoins.Open(piece.Value.coin - UserData.GetCurrentCoin());
    }

    void Take()
    {
        var wanted = piece;
        if (Place is { } place) home.Show(place);
        else if (wanted.Value.unlockType == OutfitUnlockType.Rewarded)
            rewardedOffer.Take("rewarded_outfit", () =>
            {
                outfitContainer.Unlock(wanted);
                if (this != null) Got?.Invoke(wanted);              // the player may have gone on meanwhile
            });
        else if (outfitContainer.Buy(wanted))
        {
            playAudioEvent.Play(soundBuy);
            Got?.Invoke(wanted);
        }
    }
}

/// Knows where a piece is the prize; nothing for those that come otherwise.
public interface IBringsOutfits
{
    OutfitPlace? PlaceOf(OutfitUnitVariable piece);
}

/// `First` is what the player has to complete before he comes there.
public record OutfitPlace(LocaleText Title, LocaleText? First);
