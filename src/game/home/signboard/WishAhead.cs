namespace Orvane.SceneFlow;

/// The next thing for the room or the village, with the level whose coins will pay for it.
public class WishAhead : Prospects
{
    [Designer] AfterRooms afterRooms;
    [Designer] HardLevels hardLevels;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] int coinsForWin;
    [Designer] LocaleText coinsText;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            if (!DecorContainer.IsKnown || afterRooms.Wish is not { } wish) yield break;
            var missing = wish.Price - UserData.GetCurrentCoin();
            if (missing <= 0) yield break;
            var level = CommonUtil.LevelNumber(levelCurrentIndex);
            for (var index = levelCurrentIndex.Value; ; index++, level++)
                if ((missing -= coinsForWin + hardLevels.BonusFor(index)) <= 0) break;
            yield return new(level, wish.Picture, wish.Place.Value!, coinsText.Value!);
        }
    }
}
