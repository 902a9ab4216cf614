namespace Orvane;

/// One clip that is playing. Emitters are taken from a pool when a sound begins and return when it has ended.
/// The end comes from the game's clock, so it is the same on a machine without loudspeakers.
public class SoundEmitter : CacheGameComponent<AudioSource>
{
    DelayHandle? OnCompleteDelay;

    public event Action<SoundEmitter>? OnCompleted;
    public event Action<SoundEmitter>? OnPaused;
    public event Action<SoundEmitter>? OnResumed;
    public event Action<SoundEmitter>? OnStopped;

    internal float Volume
    {
        set
        {
            Tween.StopAll(component);
            component.Volume = value;
        }
    }

    public bool IsPlaying() => component.IsPlaying;
    internal bool PlaysTune => component is { IsPlaying: true, IsTune: true, Volume: > 0 };
    public bool IsLooping() => component.Loop;
    public string? GetClip() => component.Clip;

    public void PlayAudioClip(string clip, bool loop, float volume)
    {
        Start(clip, loop, volume);
        if (!loop) CompleteAfter(component.Length);
    }

    public void FadeMusicIn(string clip, float duration, float volume)
    {
        Start(clip, loop: true, volume: 0);
        FadeMusicIn(duration, volume);
    }

    public void FadeMusicIn(float duration, float volume = 1) => Fade(volume, duration);
    public void FadeMusicOut(float duration) => Fade(0, duration);

    /// A sound that plays once still ends at the time at which it would have ended.
    public void Pause()
    {
        OnPaused?.Invoke(this);
        component.Pause();
    }

    public void Resume()
    {
        OnResumed?.Invoke(this);
        component.Resume();
    }

    public void Stop()
    {
        OnStopped?.Invoke(this);
        component.Stop();
        OnCompleteDelay?.Cancel();
        OnCompleteDelay = null;
    }

    /// Lets a loop end with its present pass.
    public void Finish()
    {
        if (!component.Loop) return;
        component.Loop = false;
        CompleteAfter(component.Length - component.Time);
    }

    void Start(string clip, bool loop, float volume)
    {
        component.Clip = clip;
        component.Loop = loop;
        Volume = volume;
        component.Play();
    }

    void Fade(float volume, float duration)
    {
        Tween.StopAll(component);
        Tween.Volume(component, volume, new(duration) { Unscaled = true });
    }

    void CompleteAfter(float seconds) =>
        OnCompleteDelay = App.Delay(this, seconds, () => OnCompleted?.Invoke(this), useRealTime: true);
}
