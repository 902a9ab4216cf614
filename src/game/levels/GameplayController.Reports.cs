/*
 * Turns the start of a level into tracking calls. A tracked start refreshes the user properties
 * when a new highest chapter is reached, then, for normal levels only, sends the level's first
 * start and the start of this attempt. A skipped start sends only the attempt. Flags in the saved
 * data keep a first start from being sent twice.
 */
namespace Orvane.SceneFlow;

// What the statistics are told when a level comes onto the stage.
public partial class GameplayController
{
    const int LevelsToMilestone = 100;

    [Designer] ScriptableEventNoParam trackingStartLevelEvent;
    [Designer] LevelAttempt levelAttempt;
    [Designer] IntVariable timeRetryLevel;
    [Designer] StringVariable typeStartLevel;
    [Designer] StringVariable pinSequenceInLevel;
    [Designer] StringVariable typeLoseLevel;
    [Designer] ScriptableTrackingFirebaseOneParam firstLevelStartTracking;
    [Designer] ScriptableTrackingFirebaseNoParam introTolevel1Tracking;
    /// For the levels 100, 200 and so on.
    [Designer] ScriptableTrackingFirebaseNoParam[] firstStartMilestoneTracking;

    public void OnTrackingStartLevel()
    {
        var chapter = CommonUtil.GetCurrentChapter(currentLevelIndex.Value);
        if (Data.Load("highest_chapter", 0) < chapter)
        {
            Data.Save("highest_chapter", chapter);
            TrackingUtil.SetAllPropertiesForUser();
        }
        if (!LevelUtil.IsNormalLevel(levelMode)) return;
        ReportFirstStart(currentLevelIndex.Value + 1);
        Data.Save($"level_display_first_start{levelAttempt.LevelNumber}", true);
        // Replay writes "replay" before it raises the event; an empty value becomes "start_game"
        // and stays until something else is written.
        if (typeStartLevel.Value == "") typeStartLevel.Value = "start_game";
        ReportStart(typeStartLevel.Value);
    }

    void ReportSkippedStart() => ReportStart("home");

    void ReportStart(string playType)
    {
        levelAttempt.BeginNext();
        pinSequenceInLevel.Value = "0";
        typeLoseLevel.Value = "null";
        // Replay has already counted up, so one retry is sent as try 2.
        TrackingUtil.TrackLevelStart(levelAttempt.LevelNumber, levelAttempt.LoopBy, playType, timeRetryLevel.Value + 1,
            UserData.FeatureActive);
    }

    void ReportFirstStart(int level)
    {
        var key = $"level_first_start{level}";
        if (Data.Load(key, false)) return;
        Data.Save(key, true);
        firstLevelStartTracking.Track($"level_{level}");
        if (level == 1) introTolevel1Tracking.Track();
        // Level 200 gives milestone 2, so entry 1; 250 leaves a remainder and sends nothing, as
        // does a hundred beyond the array's end.
        var milestone = level / LevelsToMilestone;
        if (level % LevelsToMilestone == 0 && milestone <= firstStartMilestoneTracking.Length)
            firstStartMilestoneTracking[milestone - 1].Track();
    }
}
