using NVorbis;

namespace Lavafall.Engine.Sound;

/// One sound or tune from an OGG file. Its length is known at once; its samples are decoded once, by a worker,
/// and a voice starts on the first of them. A machine without a sound device never decodes anything.
public sealed class SoundClip
{
    /// Longer ones are tunes: they take megabytes, so the mixer keeps only the latest few decoded.
    const double LongestEffect = 5;

    readonly string file;
    readonly OggHeader header;
    readonly Lock gate = new();
    short[]? samples;
    int decodedFrames;
    Task decoding = Task.CompletedTask;
    Exception? failure;

    public SoundClip(string file, SoundKind kind = SoundKind.Effect, float suggestedVolume = 1)
    {
        this.file = file;
        header = OggHeader.Read(file);
        Name = Path.GetFileNameWithoutExtension(file);
        Kind = kind;
        SuggestedVolume = suggestedVolume;
    }

    public string Name { get; }
    public SoundKind Kind { get; }
    /// How loud the sound's maker wants it, from 0 to 1. Nothing applies it unasked.
    public float SuggestedVolume { get; }
    /// Seconds at normal pitch.
    public double Length => (double)Frames / SampleRate;

    internal int Channels => header.Channels;
    internal int SampleRate => header.SampleRate;
    internal int Frames => header.Frames;
    internal bool IsTune => Length > LongestEffect;

    /// Starts decoding. Call it while loading for sounds that must be there in the very frame they are played.
    public Task Decode()
    {
        lock (gate)
        {
            if (samples != null) return decoding;
            var target = new short[Frames * Channels];
            samples = target;
            return decoding = Task.Run(() => DecodeInto(target));
        }
    }

    /// Samples from the given frame on, as far as they are decoded.
    internal ReadOnlySpan<short> From(int frame, int mostFrames)
    {
        lock (gate)
        {
            if (failure != null) throw new ContentException([new(file, 0, "", $"can't be decoded: {failure.Message}")]);
            var count = Math.Min(mostFrames, decodedFrames - frame);
            return count <= 0 ? default : samples.AsSpan(frame * Channels, count * Channels);
        }
    }

    /// Fails when any of it can't be decoded.
    internal void Test()
    {
        DecodeInto(samples = new short[Frames * Channels]);
        From(0, 1);
        Forget();
    }

    internal void Forget()
    {
        lock (gate)
        {
            samples = null;
            decodedFrames = 0;
        }
    }

    void DecodeInto(short[] target)
    {
        try
        {
            using var reader = new VorbisReader(file);
            var buffer = new float[4096 * Channels];
            var filled = 0;
            // The decoder can return a few hundred samples more than the file states: a loop would stumble over them.
            while (filled < target.Length)
            {
                var read = reader.ReadSamples(buffer, 0, Math.Min(buffer.Length, target.Length - filled));
                if (read == 0) throw new InvalidDataException($"It ends after {filled} of {target.Length} samples.");
                for (var i = 0; i < read; i++)
                    target[filled + i] = (short)(Math.Clamp(buffer[i], -1f, 1f) * short.MaxValue);
                filled += read;
                lock (gate)
                {
                    if (samples != target) return; // forgotten meanwhile
                    decodedFrames = filled / Channels;
                }
            }
        }
        catch (Exception error)
        {
            lock (gate) failure = error; // the voice that needs the samples reports it, on the main thread
        }
    }
}

public enum SoundKind
{
    /// Tells of one thing that happens.
    Effect,
    /// Lasts as long as something does, such as a fire.
    Bed,
    Music,
    /// A short tune in its place.
    Jingle,
}
