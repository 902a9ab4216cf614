/*
 * Plays the scene's music at once if the intro is already completed, otherwise when that variable
 * turns true. The handle from that start is kept, so that the static pause event of
 * LevelBackgroundSound pauses and resumes this very sound.
 */
namespace Orvane.SceneFlow;

/// Starts the music of its scene, once the story is over.
public class AudioInitialization : GameComponent
{
    [Designer] Audio au;
    [Designer] ScriptableEventAudio playMusicEvent;
    [Designer] ScriptableEventAudioHandle sfxPauseEvent;
    [Designer] ScriptableEventAudioHandle sfxResumeEvent;
    [Designer] BoolVariable isIntroCompleted;

    AudioHandle _handle = AudioHandle.invalid;

    protected override void OnCreated() => LevelBackgroundSound.pauseGeneralBackgroundSoundEvent += Pause;

    protected override void OnStarted()
    {
        if (isIntroCompleted.Value) StartBackgroundAudio(true);
        else isIntroCompleted.OnValueChanged += StartBackgroundAudio;
    }

    protected override void OnDestroyed()
    {
        LevelBackgroundSound.pauseGeneralBackgroundSoundEvent -= Pause;
        isIntroCompleted.OnValueChanged -= StartBackgroundAudio;
    }

    public void StartBackgroundAudio(bool isCompleted)
    {
        if (!isCompleted) return;
        // One start is enough: a later change to true would otherwise play the music a second
        // time.
        isIntroCompleted.OnValueChanged -= StartBackgroundAudio;
        _handle = playMusicEvent.Raise(au);
    }

    public void Pause(bool isPaused) => (isPaused ? sfxPauseEvent : sfxResumeEvent).Raise(_handle);
}
