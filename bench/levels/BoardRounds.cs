using System.Globalization;
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Plays one round of a board: a level's number, or the name of a template that has no number yet. At its end somebody may
/// look at the board once more.
static class BoardRounds
{
    /// Any that is no story and no mini-game.
    const int PlaceOfDrafts = 2;

    internal static ELevelState Play(string board, int seed, Func<Task> pull, Action? atEnd = null, Func<bool>? hasSeenEnough = null)
    {
        var end = default(ELevelState);
        Visit(board, seed, driver =>
        {
            end = ProofRound.Play(driver, pull, hasSeenEnough);
            if (atEnd != null) driver.Game.AsGame(atEnd);
        });
        return end;
    }

    internal static void Visit(string board, int seed, Action<GameDriver> what)
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        try
        {
            var isNumber = int.TryParse(board, CultureInfo.InvariantCulture, out var level);
            using var driver = new GameDriver(GameStart.Start(new RuntimeOptions
            {
                ContentFolder = Benchmarks.Content, DataFolder = folder, Seed = seed * 7919,
            }, isNumber ? level : PlaceOfDrafts));
            if (!isNumber) driver.Game.AsGame(() => Content.Asset<LevelSetting>("normal_levels").Schema = board);
            what(driver);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }
}
