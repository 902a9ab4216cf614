namespace Orvane.LevelSystem;

/// The music of the gameplay scene. It begins with the first level and changes with the mode, and at the start of a
/// level of the tenth chapter, which sounds darker than the others.
public class LevelMusicManager : GameComponent
{
    /// The chapter comes again each time that this many levels have been played; its length includes both ends.
    const int CHAPTER_10_START_LEVEL_INDEX = 450, ChapterLength = 50;

    [Designer] Audio normalBackgroundMusic;
    [Designer] Audio supermanModeBackgroundMusic;
    [Designer] Audio chapter10BackgroundMusic;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam backToHomeEvent;
    [Designer] ScriptableEventAudio eventPlayMusic;
    [Designer] ScriptableEventAudioHandle eventStopMusic;

    Audio? current;
    AudioHandle handle = AudioHandle.invalid;

    protected override void OnCreated()
    {
        Listen(levelMode, SwitchBackgroundMusic);
        Listen(startLevelEvent, SwitchChapterBackgroundMusic);
        Listen(backToHomeEvent, SwitchToNormalBackgroundMusic);
    }

    public bool IsInChapter10() => currentLevelIndex.Value >= CHAPTER_10_START_LEVEL_INDEX
        && currentLevelIndex.Value % CHAPTER_10_START_LEVEL_INDEX <= ChapterLength;

    public void SwitchBackgroundMusic(int newValue) => SwitchChapterBackgroundMusic();

    public void SwitchChapterBackgroundMusic() => SwitchMusic(
        LevelUtil.IsSupermanLevel(levelMode) ? supermanModeBackgroundMusic
        : IsInChapter10() ? chapter10BackgroundMusic : normalBackgroundMusic);

    public void SwitchToNormalBackgroundMusic() => SwitchMusic(normalBackgroundMusic);

    /// The same music goes on from level to level. The first one takes over softly from that of the scene before.
    public void SwitchMusic(Audio sound)
    {
        if (sound == current) return;
        if (current != null) eventStopMusic.Raise(handle);
        handle = eventPlayMusic.Raise(sound);
        current = sound;
    }
}
