namespace Orvane.SceneFlow;

/// One try at a level, as the statistics know it: which level, how often before, since when, and with which pins.
public class LevelAttempt : DataAsset
{
    [Designer] IntVariable currentLevelIndex, timeRetryLevel;
    [Designer] StringVariable currentLevelPlayAttemptId, pinSequenceInLevel;

    public int LevelNumber => CommonUtil.LevelNumber(currentLevelIndex);

    /// 0 until the levels begin anew; then which of them is played again.
    public int LoopBy => UserData.LevelLoopCachePlayed != 0 ? currentLevelIndex.Value + 1 : 0;

    /// The end has been reported, and no other level has come onto the stage: there is nothing to quit.
    public bool IsOver { get; private set; }

    public void Begin() => IsOver = false;

    /// `result` is "win", "lose", "quit" or "replay".
    public void ReportEnd(string result, string loseBy = "null")
    {
        TrackingUtil.TrackLevelEnd(LevelNumber, LoopBy,
            CommonUtil.GetMinisecondFromUnixTime(currentLevelPlayAttemptId.Value), timeRetryLevel.Value + 1,
            pinSequenceInLevel.Value, result, loseBy, UserData.FeatureActive);
        IsOver = true;
    }

    /// The time of the next try counts from now.
    public void BeginNext() => currentLevelPlayAttemptId.Value = $"{CommonUtil.GetCurrentTimestamp()}";
}
