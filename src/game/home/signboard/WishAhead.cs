namespace Orvane.SceneFlow;

/// Something that the player can't pay yet, with the level whose coins will pay for it.
public abstract class WishAhead : Prospects
{
    [Designer] HardLevels hardLevels;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] int coinsForWin;
    [Designer] LocaleText coinsText;
    [Designer] protected readonly Home home;

    /// The next one, whether or not he can pay it.
    protected abstract CoinWish? Next { get; }

    public CoinWish? Wish => Next is { } wish && wish.Price > UserData.GetCurrentCoin() ? wish : null;

    /// Leads to where it can be had.
    public abstract void Go();

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            if (Wish is not { } wish) yield break;
            var missing = wish.Price - UserData.GetCurrentCoin();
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
    [Designer] string pageRooms = "areas_page";

    protected override CoinWish? Next => DecorContainer.IsKnown ? afterRooms.Wish : null;

    public override void Go()
    {
        if (afterRooms.Village != null) afterRooms.Go();
        else home.Show(pageRooms);
    }
}

/// The cheapest thing to wear that is still too dear.
public class ClothesAhead : WishAhead
{
    [Designer] CharacterOutfitContainer outfitContainer;
    [Designer] string pageWardrobe = "OutfitPage";

    protected override CoinWish? Next => home.IsOpen(pageWardrobe) && outfitContainer.NextToSaveFor is { Value: var piece }
        ? new(piece.skinSprite!, piece.coin, piece.name) : null;

    public override void Go()
    {
        outfitContainer.Wished = outfitContainer.NextToSaveFor;
        home.Show(pageWardrobe);
    }
}
