namespace Orvane;

/// The background music: one track at a time. While it is paused it goes on softly, so that nobody sits in silence, or
/// gives way to another tune, such as the fanfare of a victory.
sealed class MusicPlayer(SoundEmitterPool pool, FloatVariable setting)
{
    const float FadeOver = 2, FadeIn = 0.2f, PauseFade = 1, StopFade = 0.3f;

    /// 12 dB less.
    const float SoftShare = 0.25f;

    SoundEmitter? emitter;
    Audio? cue;
    bool isPaused;
    float share = 1;
    Tween silence;

    float Volume => cue!.volume * setting.Value * share;

    internal void Play(Audio next)
    {
        if (next.GetClips() is not [var clip, ..]) return;
        isPaused = false;
        if (emitter?.GetClip() == clip) return;
        LetGo(FadeOver);
        (cue, share) = (next, 1);
        emitter = pool.Request();
        emitter.FadeMusicIn(clip, FadeIn, Volume);
    }

    internal void Stop() => LetGo(StopFade);

    internal void Pause() => isPaused = true;
    internal void Resume() => isPaused = false;

    /// In every frame.
    internal void Follow(bool isOtherTuneHeard)
    {
        var wanted = !isPaused ? 1 : isOtherTuneHeard ? 0 : SoftShare;
        if (emitter is not { } playing || wanted == share) return;
        silence.Stop();
        if (share == 0) playing.Resume();
        share = wanted;
        playing.FadeMusicIn(PauseFade, Volume);
        if (share == 0) silence = Tween.Delay(PauseFade, playing.Pause, playing, unscaled: true);
    }

    internal void ApplyVolume()
    {
        if (emitter is { } playing) playing.Volume = Volume;
    }

    /// The track fades away by itself.
    void LetGo(float fade)
    {
        if (emitter is not { } old) return;
        emitter = null;
        silence.Stop();
        old.FadeMusicOut(fade);
        Tween.Delay(fade, () =>
        {
            old.Stop();
            pool.Return(old);
        }, old, unscaled: true);
    }
}
