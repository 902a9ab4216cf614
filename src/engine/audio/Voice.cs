using System.Runtime.InteropServices;

namespace Lavafall.Engine.Sound;

/// One player of sounds, as a component owns it: set a clip and play it, again and again.
/// Its time follows the game's clock, so a sound ends in the same frame with and without loudspeakers.
/// Fades are the caller's: the volume may change in every frame.
public sealed class Voice : IDisposable
{
    /// Sound handed to the device in advance: music survives a frame this long.
    const double Ahead = 1;

    const double NearlyOver = 0.9;

    /// A sound that is cut off clicks.
    const double TimeToPause = 0.1;

    readonly SoundMixer mixer;
    SoundStream? stream;
    SoundClip? clip;
    double time;
    float volume = 1;
    float pitch = 1;
    (float Volume, float Pitch) share = (1, 1);

    /// Of the volume: 0 in a pause.
    float presence = 1;
    bool loop;
    int nextFrame;
    bool allHandedOver;

    internal Voice(SoundMixer mixer) => this.mixer = mixer;

    /// A new clip stops the old one.
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value) return;
            Stop();
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = Math.Max(0, value);
            stream?.SetVolume(HeardVolume);
        }
    }

    /// 1 is normal; 2 is an octave higher and twice as fast.
    public float Pitch
    {
        get => pitch;
        set
        {
            pitch = Math.Clamp(value, 0.01f, 100);
            stream?.SetPitch(HeardPitch);
        }
    }

    /// Switched off while playing, the sound ends after its current pass.
    public bool Loop
    {
        get => loop;
        set
        {
            if (loop == value) return;
            loop = value;
            if (!IsAudible || clip == null || stream == null) return;
            // The device may already hold the start of a pass that won't come, or have been told that none follows.
            var heard = (nextFrame - stream.QueuedFrames) % clip.Frames;
            HandOverFrom(heard < 0 ? heard + clip.Frames : heard);
        }
    }

    /// Seconds into the clip. Setting it seeks, also while playing or paused.
    public double Time
    {
        get => time;
        set
        {
            if (clip == null) return;
            time = Math.Clamp(value, 0, clip.Length);
            if (loop && time >= clip.Length) time = 0;
            if (IsAudible && stream != null) HandOverFrom((int)(time * clip.SampleRate));
        }
    }

    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }
    internal bool IsFadingAway => IsPaused && presence > 0;
    /// False also for a sound that is left out because the same one started a moment ago.
    internal bool IsAudible { get; private set; }
    /// The mixer has each repetition sound a little different. The game's clock knows nothing of that.
    internal float HeardVolume => volume * share.Volume * presence;
    internal float HeardPitch => pitch * share.Pitch;

    /// Of the clip, to hand to the device.
    internal int NextFrame => nextFrame;
    internal double QueuedSeconds => stream == null ? 0 : (double)stream.QueuedFrames / clip!.SampleRate;

    /// Plays from the start, or from the time set since the last stop. A playing voice starts again;
    /// a paused one goes on.
    public void Play()
    {
        if (clip == null) return;
        if (IsPaused)
        {
            Resume();
            return;
        }
        if (IsPlaying) time = 0;
        IsPlaying = true;
        IsAudible = mixer.Admit(this, out share);
        if (!IsAudible || !mixer.HasDevice)
        {
            stream?.Clear();
            return;
        }
        _ = clip.Decode(); // the samples are fetched as they come; a failure shows there
        stream ??= mixer.CreateStream();
        stream.Start(clip);
        stream.SetVolume(HeardVolume);
        stream.SetPitch(HeardPitch);
        HandOverFrom((int)(time * clip.SampleRate));
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        IsPaused = true;
    }

    public void Resume()
    {
        if (!IsPaused) return;
        IsPaused = false;
        IsPlaying = true;
        mixer.Continue(this);
        if (presence > 0 || !IsAudible || stream == null) return;
        stream.Resume();
        HandOverFrom((int)(time * clip!.SampleRate));
    }

    /// What is as good as over may ring out: a repetition can be longer than the game's clock says.
    public void Stop()
    {
        if (IsPlaying && (loop || time < clip!.Length * NearlyOver) || IsPaused) stream?.Clear();
        IsPlaying = IsPaused = IsAudible = false;
        time = 0;
        presence = 1;
    }

    public void Dispose()
    {
        Stop();
        mixer.Remove(this);
        ReleaseStream();
    }

    internal void Step(double seconds)
    {
        if (IsPaused ? presence > 0 : presence < 1) Fade(IsPaused ? -seconds : seconds);
        if (!IsPlaying) return;
        time += seconds * pitch;
        if (time >= clip!.Length)
        {
            if (loop) time %= clip.Length;
            else
            {
                // What the device still holds may ring out: its clock isn't quite ours.
                if (IsAudible && stream != null) HandOver();
                IsPlaying = IsAudible = false;
                time = 0;
                return;
            }
        }
        if (IsAudible && stream != null) HandOver();
    }

    internal void ReleaseStream()
    {
        stream?.Dispose();
        stream = null;
        IsAudible = false;
    }

    void Fade(double seconds)
    {
        presence = Math.Clamp(presence + (float)(seconds / TimeToPause), 0, 1);
        stream?.SetVolume(HeardVolume);
        if (presence == 0) stream?.Pause();
    }

    void HandOverFrom(int frame)
    {
        stream!.Clear();
        nextFrame = Math.Min(frame, clip!.Frames);
        allHandedOver = false;
        HandOver();
    }

    void HandOver()
    {
        try
        {
            Fill();
        }
        catch (Exception error) when (error is ContentException or ExternalException)
        {
            // The game goes on without this sound, and it still ends in time.
            IsAudible = false;
            Log.Failure(error, null, $"Playing {clip!.Name}");
        }
    }

    void Fill()
    {
        var wanted = (int)(Ahead * clip!.SampleRate * Math.Max(1, pitch)) - stream!.QueuedFrames;
        while (wanted > 0 && !allHandedOver)
        {
            if (nextFrame == clip.Frames)
            {
                if (loop) nextFrame = 0;
                else
                {
                    stream.Finish();
                    allHandedOver = true;
                    return;
                }
            }
            var samples = clip.From(nextFrame, wanted);
            if (samples.IsEmpty) return; // still being decoded
            stream.Put(samples);
            var frames = samples.Length / clip.Channels;
            nextFrame += frames;
            wanted -= frames;
        }
    }
}
