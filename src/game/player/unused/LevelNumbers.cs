namespace Orvane.SceneFlow;

public static partial class CommonUtil
{
    /// The level number that the player sees, in any mode.
    public static int GetCurrentLevelIndexBasedOnLevelMode(IntVariable levelMode, IntVariable currentNormalLevelIndex,
        IntVariable currentHardLevelIndex, IntVariable currentSupermanLevelIndex,
        IntVariable currentPuzzleLevelIndex) =>
        (LevelMode)levelMode.Value switch
        {
            LevelMode.Normal => LevelNumber(currentNormalLevelIndex),
            LevelMode.Hard => currentHardLevelIndex.Value + 1,
            LevelMode.Superman => currentSupermanLevelIndex.Value + 1,
            LevelMode.Puzzle => currentPuzzleLevelIndex.Value + 1,
            _ => currentNormalLevelIndex.Value + 1,
        };
}
