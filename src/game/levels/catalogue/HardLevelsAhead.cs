/*
 * Walks lazily from the current level along the order of play and yields a prospect for each hard
 * one.
 */
namespace Orvane.LevelSystem;

/// The hard levels on the player's way, and what they pay.
public class HardLevelsAhead : Prospects
{
    [Designer] HardLevels hardLevels;
    [Designer] IntVariable currentLevelIndex;
    [Designer] LevelSetting levelSetting;
    [Designer] Sprite picture;
    [Designer] LocaleText levelText, coinsText;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            var number = CommonUtil.LevelNumber(currentLevelIndex);
            // Has no end, so the reader must stop taking. After the last index it jumps back, of
            // 40 levels from 39 to 10, while the number counts on.
            for (var index = currentLevelIndex.Value; ; index = NextLevel.After(index, levelSetting.TotalLevel), number++)
                if (HardLevels.IsHard(index))
                    yield return new(number, picture, levelText.Value!, coinsText.Fill($"{hardLevels.BonusFor(index)}"));
        }
    }
}
