namespace Orvane.SceneFlow;

/// The player's week in the leaderboards: his points are the levels won since it began.
static class RankingWeek
{
    const string StartKey = "week_rank_start_time", LevelKey = "week_rank_start_level";

    /// Begins the next one when it is time. One that starts in the future comes from a wrong clock, and is over.
    internal static void Continue(int levelNumber)
    {
        var now = Calendar.UtcNow;
        var age = now - Data.Load(StartKey, DateTime.MinValue);
        if (Data.Load(LevelKey, 0) != 0 && age >= TimeSpan.Zero && age.TotalDays <= 7) return;
        Data.Save(StartKey, now);
        Data.Save(LevelKey, levelNumber);
    }

    /// A level that was left out is behind him, but not won.
    internal static void LeaveOut(int levelNumber)
    {
        Continue(levelNumber);
        Data.Save(LevelKey, Data.Load(LevelKey, 0) + 1);
    }

    internal static int Points(int levelNumber) => Math.Max(0, levelNumber - Data.Load(LevelKey, 0));
}
