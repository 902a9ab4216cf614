namespace Orvane.SceneFlow;

/// Something that the player can't pay yet, with the level whose coins will pay for it.
public abstract class WishAhead : Prospects
{
    [Designer] HardLevels hardLevels;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] int coinsForWin;
    [Designer] LocaleText coinsText;

    /// The next one, whether or not he can pay it.
    protected abstract CoinWish? Next { get; }

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            if (Next is not { } wish || wish.Price - UserData.GetCurrentCoin() is not (> 0 and var missing)) yield break;
            var level = CommonUtil.LevelNumber(levelCurrentIndex);
            for (var index = levelCurrentIndex.Value; ; index++, level++)
                if ((missing -= coinsForWin + hardLevels.BonusFor(index)) <= 0) break;
            yield return new(level, wish.Picture, wish.Place.Value!, coinsText.Value!);
        }
    }
}

/// The next piece for the room, or step in the village.
public class FurnitureAhead : WishAhead
{
    [Designer] AfterRooms afterRooms;

    protected override CoinWish? Next => DecorContainer.IsKnown ? afterRooms.Wish : null;
}

/// The cheapest thing to wear that is still too dear.
public class ClothesAhead : WishAhead
{
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] Home home;
    [Designer] string pageWardrobe = "OutfitPage";

    protected override CoinWish? Next => home.IsOpen(pageWardrobe) && outfitContainer.NextToSaveFor is { Value: var piece }
        ? new(piece.skinSprite!, piece.coin, piece.name) : null;
}
