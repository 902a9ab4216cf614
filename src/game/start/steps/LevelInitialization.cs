namespace Orvane.SceneFlow;

/// Loads the level that the player is at, so that it starts at once. Before that it takes players who have been through
/// all levels to those that are new in this version of the game.
public class LevelInitialization : Initialize
{
    const string IsChapterPassed = "is_chapter_passed", ChapterEnd = "level_cache_end_chapter";
    const string LoopEnd = "loop_level_cache_end_save", LoopCount = "loop_level_time_count";
    const int LastOldChapterEnd = 300, LastBeginnersLevel = 10;

    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventLoadLevel loadLevelEvent;
    [Designer] BoolVariable loadLevelCompleted;
    [Designer] LevelSetting levelSetting;

    public override void Init() => Begin().Forget();

    async Task Begin()
    {
        SavedLevel.BringIntoRange(currentLevelIndex, levelSetting.TotalLevel);
        var isNormal = LevelUtil.IsNormalLevel(levelMode);
        if (isNormal && !IsNewChapterComing()) CheckNewLevelComing();
        if (GameStart.Level is { } level)
        {
            currentLevelIndex.Value = level - 1;
            UserData.LevelLoopCachePlayed = 0;            // the number shown is the one asked for
            Data.Save("is_rate_game", true);              // whoever asked for a level is not asked for a rating
        }
        loadLevelCompleted.Value = false;
        var index = isNormal ? currentLevelIndex.Value : 0;
        if (await loadLevelEvent.Load(index) != null || await LoadNeighbour(index)) loadLevelCompleted.Value = true;
        else GameStart.Fail(new InvalidDataException($"Level {index + 1} can't be loaded; the log says why."));
    }

    /// It takes the place of a level that is broken; the player's progress stays as it is. Whoever asked for a certain
    /// level wants no other.
    async Task<bool> LoadNeighbour(int index) =>
        GameStart.Level == null && await loadLevelEvent.Load(index > 0 ? index - 1 : 1) != null;

    /// A new chapter has come since the player reached the end of the last one.
    public bool IsNewChapterComing()
    {
        var end = Data.Load(ChapterEnd, 0);
        if (!Data.Load(IsChapterPassed, false) || end > LastOldChapterEnd
            || currentLevelIndex.Value <= LastBeginnersLevel) return false;
        Data.Save(IsChapterPassed, false);
        UserData.LevelLoopCachePlayed += currentLevelIndex.Value - end;
        currentLevelIndex.Value = LastOldChapterEnd - 1;
        return true;
    }

    /// New levels have come since the player began to play the old ones again: they are next. The number of the level
    /// that he sees stays the same.
    public void CheckNewLevelComing()
    {
        var end = Data.Load(LoopEnd, 0);
        if (!UserData.IsLoopLevel || end >= levelSetting.TotalLevel) return;
        UserData.IsLoopLevel = false;
        Data.Save(LoopCount, 0);
        UserData.LevelLoopCachePlayed += currentLevelIndex.Value - end;
        currentLevelIndex.Value = end;
    }
}
