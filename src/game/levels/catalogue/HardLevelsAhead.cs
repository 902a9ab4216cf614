namespace Orvane.LevelSystem;

/// The hard levels on the player's way, and what they pay.
public class HardLevelsAhead : Prospects
{
    [Designer] HardLevels hardLevels;
    [Designer] IntVariable currentLevelIndex;
    [Designer] Sprite picture;
    [Designer] LocaleText levelText, coinsText;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            for (var index = currentLevelIndex.Value; ; index++)
                if (HardLevels.IsHard(index))
                    yield return new(index + 1, picture, levelText.Value!, coinsText.Fill($"{hardLevels.BonusFor(index)}"));
        }
    }
}
