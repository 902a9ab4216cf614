namespace Orvane.SceneFlow;

/// The voices of the intro. Its clip starts and stops them at their moments; none outlives the intro.
public class IntroSound : GameComponent
{
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;
    [Designer] Audio? soundBackground;
    [Designer] Audio? soundPhantomBreath;
    [Designer] Audio? soundGrandma;
    [Designer] Audio? soundPhantomVoice;
    [Designer] Audio? soundGhostWind;
    [Designer] Audio? soundPhantomEyesGlow;

    readonly List<AudioHandle> _played = [];
    AudioHandle _background, _phantomBreath, _grandma, _phantomVoice;

    public void PlayIntroSoundBackground() => _background = Play(soundBackground);
    public void StopIntroSoundBackground() => sfxStopEvent.Raise(_background);
    public void PlaySoundPhantomBreath() => _phantomBreath = Play(soundPhantomBreath);
    public void StopSoundPhantomBreath() => sfxStopEvent.Raise(_phantomBreath);
    public void PlaySoundGrandma() => _grandma = Play(soundGrandma);
    public void StopSoundGrandma() => sfxStopEvent.Raise(_grandma);
    public void PlaySoundPhantomVoice() => _phantomVoice = Play(soundPhantomVoice);
    public void StopSoundPhantomVoice() => sfxStopEvent.Raise(_phantomVoice);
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
