namespace Orvane.SceneFlow;

/// Another way to play music in levels, which only its sample page uses: each chapter has its own. It waits for the
/// intro, and changes when a level of another chapter starts. The game itself has LevelMusicManager.
public class GameplayAudio : GameComponent
{
    [Designer] List<GamePlayChaperMusic> listGameplayMusic = [];
    [Designer] Audio defaultMusic;
    [Designer] BoolVariable isIntroCompleted;
    [Designer] IntVariable currentLevelIndex;
    [Designer] ScriptableEventNoParam startLevelEvent;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventAudioHandle pauseAudioEvent;
    [Designer] ScriptableEventAudioHandle resumeAudioEvent;
    [Designer] ScriptableEventAudioHandle stopAudioEvent;

    Audio? currentMusic;
    AudioHandle handle = AudioHandle.invalid;

    protected override void OnCreated()
    {
        LevelBackgroundSound.pauseGeneralBackgroundSoundEvent += PauseOrResume;
        Listen(startLevelEvent, SwitchMusic);
    }

    protected override void OnStarted()
    {
        if (isIntroCompleted.Value) Play(ChapterMusic());
        else isIntroCompleted.OnValueChanged += PlayAfterIntro;
    }

    protected override void OnDisabled() => stopAudioEvent.Raise(handle);

    protected override void OnDestroyed()
    {
        LevelBackgroundSound.pauseGeneralBackgroundSoundEvent -= PauseOrResume;
        isIntroCompleted.OnValueChanged -= PlayAfterIntro;
    }

    void PlayAfterIntro(bool isCompleted)
    {
        if (!isCompleted) return;
        isIntroCompleted.OnValueChanged -= PlayAfterIntro;
        Play(ChapterMusic());
    }

    void SwitchMusic()
    {
        var music = ChapterMusic();
        if (music == currentMusic) return;
        stopAudioEvent.Raise(handle);
        Play(music);
    }

    /// The last chapter that has begun.
    Audio ChapterMusic() =>
        listGameplayMusic.FindLast(chapter => chapter.levelStart <= currentLevelIndex.Value + 1)?.music ?? defaultMusic;

    void Play(Audio music)
    {
        currentMusic = music;
        handle = playAudioEvent.Raise(music);
    }

    void PauseOrResume(bool pause) => (pause ? pauseAudioEvent : resumeAudioEvent).Raise(handle);
}

/// The music from a level on, counted from 1.
public class GamePlayChaperMusic
{
    [Designer] internal Audio music;
    [Designer] internal int levelStart;
}
