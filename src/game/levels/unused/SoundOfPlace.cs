namespace Orvane.SceneFlow;

/// The sound of one level's place, such as wind, from its start to its end. It may take the place of the music.
public class CustomLevelBackGround : GameComponent
{
    [Designer] ScriptableEventAudioHandle? eventPauseMusic;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio soundBG;
    AudioHandle handle = AudioHandle.invalid;

    protected override void OnStarted()
    {
        eventPauseMusic.Alive()?.Raise(AudioHandle.invalid);
        handle = sfxPlayEvent.Raise(soundBG);
    }

    protected override void OnDestroyed()
    {
        sfxStopEvent.Raise(handle);
        if (eventPauseMusic != null) eventResumeMusic.Raise(AudioHandle.invalid);
    }
}
