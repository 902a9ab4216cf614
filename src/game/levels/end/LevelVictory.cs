namespace Orvane.SceneFlow;

/// What a won level means for the player's progress, whichever screen shows it: he stands on the next one, a floor higher
/// in the tower and a point further in the race, and the statistics hear of it.
public class LevelVictory : DataAsset
{
    [Designer] IntVariable levelMode, currentLevelIndex, timeRetryLevel;
    [Designer] LevelSetting levelSetting;
    [Designer] LevelReports levelReports;
    [Designer] ChessTowerContainer chessTowerContainer;
    [Designer] RaceContainer raceContainer;

    public void Count()
    {
        levelReports.Win();
        if (LevelUtil.IsNormalLevel(levelMode))
        {
            RankingWeek.Continue(CommonUtil.LevelNumber(currentLevelIndex));       // it may be the first one of the week
            NextLevel.Advance(currentLevelIndex, levelSetting.TotalLevel);
            if (chessTowerContainer.IsClimbing) chessTowerContainer.CurrentLevelIndex++;
            raceContainer.CountWin();
        }
        timeRetryLevel.Value = 0;
        levelReports.Advance();
    }
}
