/*
 * Wins level 2 in a fresh game, ends that game after a given time and collects what it has saved.
 * A run of 3 seconds is the yardstick, and the shorter runs must leave the same keys and values.
 */
using System.Text.RegularExpressions;

namespace Lavafall.Game.Tests.Levels;

public sealed partial class VictoryKeptTests
{
    /// With all that its popup would have brought: the next level, coins, the share of a gift, achievements.
    [Theory, InlineData(0.2f), InlineData(0.7f)]
    public void Who_closes_the_game_before_he_has_seen_his_victory_keeps_it(float seconds)
    {
        var seen = SavedAfter(3);
        Assert.Equal("2", seen["current_level_index"]);
        Assert.Equal(seen, SavedAfter(seconds));

        static SortedDictionary<string, string> SavedAfter(float seconds)
        {
            using var game = new TestGame(level: 2);
            game.Driver.Run(2);
            TestGame.Raise("win_level");
            game.Driver.Run(seconds);
            game.Driver.Dispose();
            var saved = new SortedDictionary<string, string>();
            // Two runs differ in their time stamps, so these are cut out: a value of
            // 2027-03-01T12:00:00 becomes empty.
            foreach (var (key, value) in game.Saved()) saved[key] = Moment().Replace(value, "");
            return saved;
        }
    }

    [GeneratedRegex(@"\d{4}-\d\d-\d\dT[\d:.]+")]
    private static partial Regex Moment();
}
