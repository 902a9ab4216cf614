namespace Orvane.SceneFlow;

/// The voices of the intro. Its clip starts and stops them at their moments; none outlives the intro.
public partial class IntroSound : GameComponent
{
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio? soundPhantomVoice;
    [Designer] Audio? soundGhostWind;
    [Designer] Audio? soundPhantomEyesGlow;

    readonly List<AudioHandle> _played = [];
    AudioHandle _phantomVoice;

    public void PlaySoundPhantomVoice() => _phantomVoice = Play(soundPhantomVoice);
    public void PlaySoundGhostWind() => Play(soundGhostWind);
    public void PlaySoundPhantomEyesGlow() => Play(soundPhantomEyesGlow);

    protected override void OnDestroyed() => CommonUtil.StopAllSound(_played, sfxStopEvent);

    AudioHandle Play(Audio? sound)
    {
        var handle = sfxPlayEvent.Play(sound);
        _played.Add(handle);
        return handle;
    }
}
