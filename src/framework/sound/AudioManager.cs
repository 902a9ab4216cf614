namespace Orvane;

/// Plays every sound of the game. It lives in the scene that is never unloaded and is reached only through its
/// channels: they carry a cue, and the handle that comes back stops, pauses or finishes that sound later.
public class AudioManager : GameComponent
{
    const float JingleFade = 0.5f;

    [Designer] SoundEmitterPool pool;
    [Designer] int initialSize = 10;
    [Designer] ScriptableEventAudio eventPlaySfx;
    [Designer] ScriptableEventAudioHandle eventStopSfx;
    [Designer] ScriptableEventAudioHandle eventPauseSfx;
    [Designer] ScriptableEventAudioHandle eventResumeSfx;
    [Designer] ScriptableEventAudioHandle eventFinishSfx;
    [Designer] ScriptableEventNoParam eventStopAllSfx;
    [Designer] ScriptableEventAudio eventPlayMusic;
    [Designer] ScriptableEventAudioHandle eventStopMusic;
    [Designer] ScriptableEventAudioHandle eventPauseMusic;
    [Designer] ScriptableEventAudioHandle eventResumeMusic;
    [Designer] FloatVariable musicVolume;
    [Designer] FloatVariable sfxVolume;

    /// Of sounds that last, such as a fire. With 0 those that play are over; it goes up again for others.
    [Designer] FloatVariable bedVolume;

    readonly SoundEmitterVault _sfx = new();
    MusicPlayer _music;

    /// A film brings its own music.
    public void TimelineInterruptsMusic() => StopMusic(AudioHandle.invalid);

    protected override void OnCreated()
    {
        _music = new(pool, musicVolume);
        if (!pool.IsPrewarmed) pool.Prewarm(initialSize);
        pool.SetParent(Transform);
        Listen(sfxVolume, OnSfxVolumeChanged);
        Listen(bedVolume, OnBedVolumeChanged);
        Listen(musicVolume, OnMusicVolumeChanged);
    }

    protected override void OnEnabled()
    {
        Listen(eventPlaySfx, PlaySfx);
        Listen(eventStopSfx, StopSfx);
        Listen(eventPauseSfx, PauseSfx);
        Listen(eventResumeSfx, ResumeSfx);
        Listen(eventFinishSfx, FinishSfx);
        Listen(eventStopAllSfx, StopAllSfx);
        Listen(eventPlayMusic, PlayMusic);
        Listen(eventStopMusic, StopMusic);
        Listen(eventPauseMusic, PauseMusic);
        Listen(eventResumeMusic, ResumeMusic);
    }

    AudioHandle PlaySfx(Audio cue)
    {
        var clips = cue.GetClips();
        var emitters = new SoundEmitter?[clips.Length];
        for (var i = 0; i < clips.Length; i++) emitters[i] = TryPlay(clips[i], cue);
        return _sfx.Add(cue, emitters);
    }

    /// What plays sounds has better things to do than to fail with them.
    SoundEmitter? TryPlay(string clip, Audio cue)
    {
        var emitter = pool.Request();
        try
        {
            emitter.PlayAudioClip(clip, cue.loop, VolumeOf(cue));
            emitter.OnCompleted += OnSoundEmitterFinishedPlaying;
            return emitter;
        }
        catch (Exception failure) when (failure is KeyNotFoundException or IOException or ContentException)
        {
            Log.Failure(failure, cue, $"playing {clip}");
            pool.Return(emitter);
            return null;
        }
    }

    void StopSfx(AudioHandle handle)
    {
        if (!_sfx.Get(handle, out var emitters)) return;
        _sfx.Remove(handle);
        StopAndCleanAll(emitters);
    }

    void PauseSfx(AudioHandle handle)
    {
        _sfx.Get(handle, out var emitters);
        foreach (var emitter in emitters) emitter?.Pause();
    }

    void ResumeSfx(AudioHandle handle)
    {
        _sfx.Get(handle, out var emitters);
        foreach (var emitter in emitters) emitter?.Resume();
    }

    void FinishSfx(AudioHandle handle)
    {
        if (!_sfx.Get(handle, out var emitters))
            Log.Warning("Finishing an Audio was requested, but the Audio was not found.", this);
        foreach (var emitter in emitters) emitter?.Finish();
    }

    /// The player has switched sounds off. Those that last go on unheard: he may want to hear them again.
    void StopAllSfx()
    {
        if (sfxVolume.Value != 0) Stop(lasting: true);
        Stop(lasting: false);
        if (_sfx.GetAll().Count == 0) _sfx.ClearAll();
    }

    void Stop(bool lasting)
    {
        for (var i = _sfx.GetAll().Count - 1; i >= 0; i--)
        {
            if (_sfx.CueOf(i).loop != lasting) continue;
            StopAndCleanAll(_sfx.GetAll()[i]);
            _sfx.RemoveAt(i);
        }
    }

    void OnSoundEmitterFinishedPlaying(SoundEmitter emitter)
    {
        _sfx.RemoveEmitter(emitter);
        StopAndCleanEmitter(emitter);
    }

    void StopAndCleanAll(SoundEmitter?[] emitters)
    {
        foreach (var emitter in emitters)
            if (emitter is not null) StopAndCleanEmitter(emitter);
    }

    void StopAndCleanEmitter(SoundEmitter emitter)
    {
        emitter.OnCompleted -= OnSoundEmitterFinishedPlaying;
        emitter.Stop();
        pool.Return(emitter);
    }

    void OnSfxVolumeChanged(float _)
    {
        ApplyVolume(lasting: true);
        ApplyVolume(lasting: false);
    }

    void OnBedVolumeChanged(float volume)
    {
        if (volume == 0) Stop(lasting: true);
        else ApplyVolume(lasting: true);
    }

    void ApplyVolume(bool lasting)
    {
        for (var i = 0; i < _sfx.GetAll().Count; i++)
            if (_sfx.CueOf(i).loop == lasting)
                foreach (var emitter in _sfx.GetAll()[i])
                    if (emitter is not null) emitter.Volume = VolumeOf(_sfx.CueOf(i));
    }

    float VolumeOf(Audio cue) => cue.volume * sfxVolume.Value * (cue.loop ? bedVolume.Value : 1);

    protected override void Tick() => _music.Follow(IsTuneHeard());

    bool IsTuneHeard()
    {
        for (var i = 0; i < _sfx.GetAll().Count; i++)
            foreach (var emitter in _sfx.GetAll()[i])
                if (emitter is { PlaysTune: true }) return true;
        return false;
    }

    AudioHandle PlayMusic(Audio cue)
    {
        _music.Play(cue);
        return AudioHandle.invalid;
    }

    // There is only one music: these ignore their handle.
    void StopMusic(AudioHandle handle) => _music.Stop();
    void PauseMusic(AudioHandle handle) => _music.Pause();
    void OnMusicVolumeChanged(float volume) => _music.ApplyVolume();

    /// Who leaves a lost level at once hears no more of its sad tune: the two don't go together.
    void ResumeMusic(AudioHandle handle)
    {
        _music.Resume();
        foreach (var emitters in _sfx.GetAll())
            foreach (var emitter in emitters)
                if (emitter is { PlaysTune: true } && !emitter.IsLooping()) emitter.FadeMusicOut(JingleFade);
    }
}
