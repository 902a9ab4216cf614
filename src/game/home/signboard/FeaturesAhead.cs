/*
 * Turns home's entries above the player's level number into prospects, lowest level first. Without
 * a scene there are none, and an entry without a picture is left out.
 */
namespace Orvane.SceneFlow;

/// What opens at home when the player gets to its level.
public class FeaturesAhead : Prospects
{
    [Designer] IntVariable levelCurrentIndex;
    [Designer] Home home;
    [Designer] LocaleText opensText;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            var locked = home.Scene?.Entries.FindAll(entry => entry.Level > CommonUtil.LevelNumber(levelCurrentIndex)) ?? [];
            // Levels 12 and 8 give 4, so 8 comes first.
            locked.Sort((one, other) => one.Level - other.Level);
            foreach (var entry in locked)
                if (entry.Picture is { } picture) yield return new(entry.Level, picture, entry.Title, opensText.Value!);
        }
    }
}
