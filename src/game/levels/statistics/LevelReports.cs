namespace Orvane.SceneFlow;

/// All that is reported about a level: that it begins, and how it ends. Why it was lost stands in `typeLoseLevel`, which
/// pins were pulled in `pinSequenceInLevel`, and what led to the level in `typeStartLevel`.
public class LevelReports : DataAsset
{
    const int LevelsToMilestone = 100;

    [Designer] IntVariable levelMode, currentLevelIndex, timeRetryLevel;
    [Designer] StringVariable currentLevelPlayAttemptId, pinSequenceInLevel, typeStartLevel, typeLoseLevel;
    [Designer] ScriptableTrackingFirebaseOneParam firstLevelStartTracking;
    [Designer] ScriptableTrackingFirebaseNoParam introTolevel1Tracking;
    /// For the levels 100, 200 and so on.
    [Designer] ScriptableTrackingFirebaseNoParam[] firstStartMilestoneTracking;

    /// The end has been reported, and no other level has come onto the stage: there is nothing to quit.
    public bool IsOver { get; private set; }

    int LevelNumber => CommonUtil.LevelNumber(currentLevelIndex);

    /// 0 until the levels begin anew; then which of them is played again.
    int LoopBy => UserData.LevelLoopCachePlayed != 0 ? currentLevelIndex.Value + 1 : 0;

    /// Whenever a level comes onto the stage.
    public void Start()
    {
        IsOver = false;
        var chapter = CommonUtil.GetCurrentChapter(currentLevelIndex.Value);
        if (Data.Load("highest_chapter", 0) < chapter)
        {
            Data.Save("highest_chapter", chapter);
            TrackingUtil.SetAllPropertiesForUser();
        }
        if (!LevelUtil.IsNormalLevel(levelMode)) return;
        ReportFirstStart(currentLevelIndex.Value + 1);
        Data.Save($"level_display_first_start{LevelNumber}", true);
        if (typeStartLevel.Value == "") typeStartLevel.Value = "start_game";
        ReportStart(typeStartLevel.Value);
    }

    /// The developers' buttons lead to another level.
    public void StartAfterSkip()
    {
        IsOver = false;
        ReportStart("home");
    }

    public void Win() => ReportEnd(LevelEndReason.GetReasonInString(LevelEndReason.Type.Win));
    public void Lose() => ReportEnd("lose", typeLoseLevel.Value);
    public void Quit() => ReportEnd("quit");
    public void Replay() => ReportEnd("replay");

    /// The player stands on the next level: the one just won has the number that this index and the loops add up to.
    public void Advance() =>
        TrackingUtil.TrackingLevelCompleteAdjust(currentLevelIndex.Value + UserData.LevelLoopCachePlayed);

    void ReportFirstStart(int level)
    {
        var key = $"level_first_start{level}";
        if (Data.Load(key, false)) return;
        Data.Save(key, true);
        firstLevelStartTracking.Track($"level_{level}");
        if (level == 1) introTolevel1Tracking.Track();
        var milestone = level / LevelsToMilestone;
        if (level % LevelsToMilestone == 0 && milestone <= firstStartMilestoneTracking.Length)
            firstStartMilestoneTracking[milestone - 1].Track();
    }

    void ReportStart(string playType)
    {
        BeginCounting();
        pinSequenceInLevel.Value = "0";
        typeLoseLevel.Value = "null";
        TrackingUtil.TrackLevelStart(LevelNumber, LoopBy, playType, timeRetryLevel.Value + 1, UserData.FeatureActive);
    }

    void ReportEnd(string result, string loseBy = "null")
    {
        TrackingUtil.TrackLevelEnd(LevelNumber, LoopBy,
            CommonUtil.GetMinisecondFromUnixTime(currentLevelPlayAttemptId.Value), timeRetryLevel.Value + 1,
            pinSequenceInLevel.Value, result, loseBy, UserData.FeatureActive);
        IsOver = true;
        BeginCounting();
    }

    /// How long somebody plays counts from now.
    void BeginCounting() => currentLevelPlayAttemptId.Value = $"{CommonUtil.GetCurrentTimestamp()}";
}

/// What the statistics call the ways in which a level ends by itself.
public static class LevelEndReason
{
    public enum Type { Win }

    public static string GetReasonInString(Type type) => type switch
    {
        Type.Win => "win",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "A level doesn't end like this."),
    };
}
