/*
 * Picks the background music by raising audio events: the start of a level may switch to or from
 * the chapter 10 piece, going home brings the normal one, and a change of levelMode chooses
 * between superman and normal. SwitchMusic keeps the handle of what it started, so that its next
 * call can stop that.
 */
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Orvane.LevelSystem;

/// The music of the gameplay scene. It changes with the level mode, and in and out of the tenth chapter.
public class LevelMusicManager : EngineComponent
{
    const int CHAPTER_10_START_LEVEL_INDEX = 450, LevelsInChapter10 = 50;

    [Designer] Audio normalBackgroundMusic;
    [Designer] Audio supermanModeBackgroundMusic;
    [Designer] Audio chapter10BackgroundMusic;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam backToHomeEvent;
    [Designer] ScriptableEventAudio eventPlayMusic;
    [Designer] ScriptableEventAudioHandle eventStopMusic;

    bool wasInChapter10;
    AudioHandle playing = AudioHandle.invalid;

    public void SwitchBackgroundMusic(int newValue) => eventPlayMusic.Raise(
        newValue == (int)LevelMode.Superman ? supermanModeBackgroundMusic : normalBackgroundMusic);

    public void SwitchChapterBackgroundMusic()
    {
        var isIn = IsInChapter10();
        // While this stays the same, the music plays on from level to level instead of starting
        // anew.
        if (isIn == wasInChapter10) return;
        wasInChapter10 = isIn;
        SwitchMusic(isIn ? chapter10BackgroundMusic : normalBackgroundMusic);
    }

    /// <summary>
    /// Index 460 leaves 460 % 450 = 10 and counts; index 10 leaves 10 as well, but the lower bound
    /// of 450 rules it out.
    /// </summary>
    public bool IsInChapter10() => IsInChapter10(currentLevelIndex.Value);

    /// The chapters come again, with the same music.
    internal static bool IsInChapter10(int levelIndex) => levelIndex >= CHAPTER_10_START_LEVEL_INDEX
        && levelIndex % CHAPTER_10_START_LEVEL_INDEX <= LevelsInChapter10;

    public void SwitchToNormalBackgroundMusic() => SwitchMusic(normalBackgroundMusic);

    public void SwitchMusic(Audio music)
    {
        // Stop first: the next line overwrites the handle of the old sound.
        eventStopMusic.Raise(playing);
        playing = eventPlayMusic.Raise(music);
    }

    protected override void WhenCreated()
    {
        levelMode.OnValueChanged += SwitchBackgroundMusic;
        startLevelEvent.OnRaised += SwitchChapterBackgroundMusic;
        backToHomeEvent.OnRaised += SwitchToNormalBackgroundMusic;
    }

    protected override void WhenDestroyed()
    {
        levelMode.OnValueChanged -= SwitchBackgroundMusic;
        startLevelEvent.OnRaised -= SwitchChapterBackgroundMusic;
        backToHomeEvent.OnRaised -= SwitchToNormalBackgroundMusic;
    }
}
