namespace Orvane.SceneFlow;

// What the player and the statistics are told about a level.
public static partial class CommonUtil
{
    /// The last level index of each chapter but the last, which never ends.
    static readonly int[] lastLevelOfChapter = [28, 48, 75, 140, 200, 280, 349, 400, 449, 500];

    /// From 1 on.
    public static int GetCurrentChapter(int levelIndex)
    {
        var chapter = 0;
        while (chapter < lastLevelOfChapter.Length && levelIndex > lastLevelOfChapter[chapter]) chapter++;
        return chapter + 1;
    }

    /// The name of a level mode in the statistics.
    public static string GetLevelModeInString(int levelMode) => (LevelMode)levelMode switch
    {
        LevelMode.Hard => "hard_mode",
        LevelMode.Superman => "superman_mode",
        LevelMode.Puzzle => "puzzle_mode",
        _ => "normal_mode",
    };

    /// The level number that the player sees. It goes on counting when the levels begin anew.
    public static int LevelNumber(IntVariable normalLevelIndex) => LevelNumber(normalLevelIndex.Value);
    public static int LevelNumber(int normalLevelIndex) => normalLevelIndex + UserData.LevelLoopCachePlayed + 1;
}
