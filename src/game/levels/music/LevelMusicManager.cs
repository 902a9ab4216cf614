namespace Orvane.LevelSystem;

/// Directs the sound of the gameplay scene: another tune every few levels, a tense one where it gets hard or the player is
/// hurried, and the theme of a mode. When the popup of the end opens, what still burns or pours on the board falls silent.
public class LevelMusicManager : GameComponent
{
    /// The chapter comes again each time that this many levels have been played; its length includes both ends.
    const int CHAPTER_10_START_LEVEL_INDEX = 450, ChapterLength = 50;

    const int LevelsToTune = 5;
    const float SecondsToQuiet = 1;

    /// They take turns.
    [Designer] Audio[] normalBackgroundMusic;
    [Designer] Audio supermanModeBackgroundMusic;
    [Designer] Audio chapter10BackgroundMusic;
    [Designer] Audio soundLevelStart;
    [Designer] IntVariable levelMode;
    [Designer] IntVariable currentLevelIndex;
    [Designer] FloatVariable bedVolume;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventNoParam showCutSceneEvent;
    [Designer] ScriptableEventNoParam backToHomeEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudio eventPlayMusic;
    [Designer] ScriptableEventAudioHandle eventStopMusic;

    /// Not every evening begins with the same tune.
    int? firstTune;
    Audio? current;
    AudioHandle handle = AudioHandle.invalid;
    Tween quiet;

    protected override void OnCreated()
    {
        Listen(levelMode, SwitchBackgroundMusic);
        Listen(startLevelEvent, BeginLevel);
        Listen(showCutSceneEvent, LetSound);
        Listen(backToHomeEvent, SwitchToNormalBackgroundMusic);
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowEndGamePopup), Quieten);
    }

    protected override void OnDestroyed() => LetSound();

    public bool IsInChapter10() => currentLevelIndex.Value >= CHAPTER_10_START_LEVEL_INDEX
        && currentLevelIndex.Value % CHAPTER_10_START_LEVEL_INDEX <= ChapterLength;

    bool IsTense => IsInChapter10() || HardLevels.IsHard(currentLevelIndex.Value)
        || Runtime.Current.Scenes.FindFirst<IHurries>() != null;

    public void SwitchBackgroundMusic(int newValue) => SwitchChapterBackgroundMusic();

    public void SwitchChapterBackgroundMusic()
    {
        if (LevelUtil.IsSupermanLevel(levelMode)) SwitchMusic(supermanModeBackgroundMusic);
        else if (IsTense) SwitchMusic(chapter10BackgroundMusic);
        else SwitchToNormalBackgroundMusic();
    }

    public void SwitchToNormalBackgroundMusic()
    {
        var tune = firstTune.GetValueOrDefault() + currentLevelIndex.Value / LevelsToTune;
        SwitchMusic(normalBackgroundMusic[tune % normalBackgroundMusic.Length]);
    }

    /// The same music goes on from level to level.
    public void SwitchMusic(Audio sound)
    {
        if (sound == current) return;
        if (current != null) eventStopMusic.Raise(handle);
        handle = eventPlayMusic.Raise(sound);
        current = sound;
    }

    void BeginLevel()
    {
        LetSound();
        firstTune ??= Dice.Aside(0, normalBackgroundMusic.Length);
        SwitchChapterBackgroundMusic();
        sfxPlayEvent.Raise(soundLevelStart);
    }

    void Quieten() => quiet = Tween.Custom(bedVolume.Value, 0, new(SecondsToQuiet) { Unscaled = true },
        volume => bedVolume.Value = volume, this);

    void LetSound()
    {
        quiet.Stop();
        bedVolume.Value = 1;
    }
}
