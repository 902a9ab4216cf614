namespace Orvane.SceneFlow;

// The next level of the modes that begin anew when all their levels are done.
public static partial class LevelUtil
{
    /// In a second pass the next level keeps away from those just played.
    const int TooCloseBefore = 5, TooCloseAfter = 5;

    public static bool IsHardLevel(IntVariable levelMode) => levelMode.Value == (int)LevelMode.Hard;

    /// 0 when there are too few levels to keep away from this one.
    public static int GetRandomLevel(int currentLevel, int totalLevels)
    {
        var before = Math.Max(0, currentLevel - TooCloseBefore);
        var firstAfter = currentLevel + TooCloseAfter;
        var count = before + Math.Max(0, totalLevels - firstAfter);
        if (count == 0) return 0;
        var pick = Dice.Range(0, count);
        return pick < before ? pick : firstAfter + pick - before;
    }

    public static int GetNewHardLevelIndex(int currentIndex, LevelSetting levelSetting) =>
        GetNewLevelIndex(currentIndex, levelSetting, "is_loop_hard_level", "loop_hard_level_cache_end_save",
            "num_loop_hard_level_played");

    public static int GetNewSupermanLevelIndex(int currentIndex, LevelSetting levelSetting) =>
        GetNewLevelIndex(currentIndex, levelSetting, "is_loop_superman_level", "loop_superman_level_cache_end_save",
            "num_loop_superman_level_played");

    /// One after the other; when all have been played, at random for ever.
    public static int GetNewLevelIndex(int currentIndex, LevelSetting levelSetting, string isLoopKey,
        string endOfPassKey, string loopPlaysKey)
    {
        if (!Data.Load(isLoopKey, false))
        {
            if (currentIndex + 1 < levelSetting.TotalLevel) return currentIndex + 1;
            Data.Save(isLoopKey, true);
            Data.Save(endOfPassKey, levelSetting.TotalLevel);
        }
        Data.Save(loopPlaysKey, Data.Load(loopPlaysKey, 0) + 1);
        return GetRandomLevel(currentIndex, levelSetting.TotalLevel);
    }
}
