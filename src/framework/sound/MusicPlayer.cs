namespace Orvane;

/// The background music: one track at a time. A new one takes over from the old one at the same place, so that
/// variations of one tune stay in step.
sealed class MusicPlayer(SoundEmitterPool pool, FloatVariable setting)
{
    const float FadeOver = 2, FadeIn = 0.2f, PauseFade = 1;

    SoundEmitter? emitter;
    Audio? cue;
    Tween pausing;

    float Volume => cue!.volume * setting.Value;

    internal void Play(Audio next)
    {
        if (next.GetClips() is not [var clip, ..]) return;
        if (emitter is { } same && same.IsPlaying() && same.GetClip() == clip)
        {
            if (pausing.IsAlive) Resume();           // it was on its way to silence
            return;
        }
        var startTime = LetGo();
        cue = next;
        emitter = pool.Request();
        emitter.FadeMusicIn(clip, FadeIn, Volume, startTime);
    }

    internal void Stop()
    {
        pausing.Stop();
        if (emitter is { } old) Return(old);
        emitter = null;
    }

    internal void Pause()
    {
        if (emitter is not { } paused || !paused.IsPlaying() || pausing.IsAlive) return;
        if (setting.Value != 0) paused.FadeMusicOut(PauseFade);
        pausing = Tween.Delay(PauseFade, paused.Pause, paused, unscaled: true);
    }

    internal void Resume()
    {
        if (emitter is not { } paused || paused.IsPlaying() && !pausing.IsAlive) return;
        pausing.Stop();
        paused.Resume();
        if (setting.Value != 0) paused.FadeMusicIn(PauseFade, Volume);
    }

    internal void ApplyVolume()
    {
        if (emitter is { } playing && !pausing.IsAlive) playing.Volume = Volume;
    }

    /// The old track fades away by itself. Returns where it was; 0 when nothing could be heard.
    float LetGo()
    {
        if (emitter is not { } old || !old.IsPlaying())
        {
            Stop();
            return 0;
        }
        pausing.Stop();
        Tween.Delay(FadeOver, () => Return(old), old, unscaled: true);
        return old.FadeMusicOut(FadeOver);
    }

    void Return(SoundEmitter old)
    {
        old.Stop();
        pool.Return(old);
    }
}
