using Lavafall.Engine.Animation;
using Lavafall.Engine.Sound;

namespace Lavafall.Engine;

/// Plays one sound at a time, by its name in the audio folder. It is silent until told to play, and falls silent when
/// it is switched off. On the stage of a film it keeps in step with the pictures.
public sealed class AudioSource : Component, ISoundtrack, IFindsMistakes
{
    [Designer] string? clip;
    [Designer] float volume = 1;
    [Designer] float pitch = 1;
    [Designer] bool loop;
    Voice? voice;
    bool muted;

    IEnumerable<string> IFindsMistakes.FindMistakes(CheckedContent all) => all.MissingSounds(clip);

    /// Another sound stops the old one.
    public string? Clip
    {
        get => clip;
        set
        {
            clip = value;
            if (voice != null) voice.Clip = Find(value);
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            if (voice != null) voice.Volume = muted ? 0 : value;
        }
    }

    /// 1 is normal; 2 is an octave higher and twice as fast.
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = value;
            if (voice != null) voice.Pitch = value;
        }
    }

    /// Switched off while playing, the sound ends after its current pass.
    public bool Loop
    {
        get => loop;
        set
        {
            loop = value;
            if (voice != null) voice.Loop = value;
        }
    }

    public bool Muted
    {
        get => muted;
        set
        {
            muted = value;
            Volume = volume;
        }
    }

    /// Seconds into the sound; setting it seeks.
    public float Time { get => (float)(voice?.Time ?? 0); set => Voice.Time = value; }

    /// Seconds of the whole sound at normal pitch; 0 without one.
    public float Length => (float)(Find(clip)?.Length ?? 0);
    public bool IsPlaying => voice is { IsPlaying: true };

    /// It can't be heard together with other music.
    public bool IsTune => Find(clip) is { Kind: SoundKind.Music or SoundKind.Jingle };

    public void Play() => Voice.Play();
    public void Pause() => voice?.Pause();
    public void Resume() => voice?.Resume();
    public void Stop() => voice?.Stop();

    void ISoundtrack.PlayFrom(float seconds)
    {
        Stop();
        if (seconds >= Length && !loop) return;
        Time = loop ? seconds % Length : seconds;
        Play();
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnDestroyed()
    {
        voice?.Dispose();
        voice = null;
    }

    Voice Voice
    {
        get
        {
            if (voice != null) return voice;
            voice = Runtime.Current.Mixer.CreateVoice();
            voice.Clip = Find(clip);
            (voice.Volume, voice.Pitch, voice.Loop) = (muted ? 0 : volume, pitch, loop);
            return voice;
        }
    }

    static SoundClip? Find(string? name) => string.IsNullOrEmpty(name) ? null : Runtime.Current.Sounds[name];
}
