namespace Orvane.SceneFlow;

/// The chests of cards that the bar of the victory will bring.
public class CardChestsAhead : Prospects
{
    [Designer] CardChestBar cardChestBar;
    [Designer] IntVariable levelCurrentIndex;
    [Designer] Sprite picture;
    [Designer] LocaleText chestText, cardsText;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            foreach (var level in cardChestBar.LevelsWithChest(CommonUtil.LevelNumber(levelCurrentIndex)))
                yield return new(level, picture, chestText.Value!, cardsText.Value!);
        }
    }
}
