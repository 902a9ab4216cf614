using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Runtime.InteropServices;
using Lavafall.Engine;
using Lavafall.Engine.Sound;

namespace Lavafall.Bench.Sound;

/// What the loudspeakers play while a game runs, also without any: it follows the mixer frame by frame, and so knows which
/// sound is heard when, and how loud.
sealed class Recording : IDisposable
{
    internal const int Rate = 44100, FrameRate = 60;
    const int FrameLength = Rate / FrameRate;

    static readonly Dictionary<string, Loudness> known = [];

    /// Below it nothing is heard: -60 dB.
    const float Audible = 0.001f;

    readonly Runtime game;
    readonly List<float> left = [], right = [];
    readonly Dictionary<string, Track> tracks = [];

    readonly Limiter limiter = new();
    readonly long start = Stopwatch.GetTimestamp();
    readonly double slowness;

    /// The game runs so many times slower than time; with 0, as fast as it can.
    internal Recording(Runtime game, double slowness)
    {
        (this.game, this.slowness) = (game, slowness);
        game.LateTicked += Listen;
    }

    public void Dispose() => game.LateTicked -= Listen;

    /// The frame in which the player touches something for the first time.
    internal int FirstTouch { get; private set; } = int.MaxValue;

    internal int Frames => left.Count / FrameLength;
    internal IReadOnlyCollection<Track> Tracks => tracks.Values;

    /// By how many dB the loudest moment was turned down.
    internal double TurnedDown => -20 * Math.Log10(limiter.Lowest);

    internal int ClippedSamples => left.Count(IsClipped) + right.Count(IsClipped);

    /// In seconds, and when it begins.
    internal (double Length, double At) LongestSilence()
    {
        int longest = 0, end = 0, length = 0;
        for (var i = 0; i < left.Count; i++)
        {
            length = Math.Abs(left[i]) < Audible && Math.Abs(right[i]) < Audible ? length + 1 : 0;
            if (length > longest) (longest, end) = (length, i);
        }
        return ((double)longest / Rate, (double)(end - longest) / Rate);
    }

    /// From now on it holds what the device has got.
    internal void Replace(string raw)
    {
        left.Clear();
        right.Clear();
        foreach (var sample in MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(raw)))
            (left.Count == right.Count ? left : right).Add(sample / (float)short.MaxValue);
    }

    /// Each sound with the second in which it begins.
    internal void SaveList(string file) => File.WriteAllLines(file,
        from track in Tracks
        from start in track.Starts
        orderby start
        select string.Create(CultureInfo.InvariantCulture, $"{(double)start / FrameRate,7:0.00} {track.Name}"));

    internal void Save(string file)
    {
        using var writer = new BinaryWriter(File.Create(file));
        var bytes = left.Count * 4;
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        foreach (var number in (int[])[16, 1 | 2 << 16, Rate, Rate * 4, 4 | 16 << 16]) writer.Write(number);
        writer.Write("data"u8);
        writer.Write(bytes);
        for (var i = 0; i < left.Count; i++)
        {
            writer.Write((short)(Math.Clamp(left[i], -1, 1) * short.MaxValue));
            writer.Write((short)(Math.Clamp(right[i], -1, 1) * short.MaxValue));
        }
    }

    void Listen()
    {
        while (Stopwatch.GetElapsedTime(start).TotalSeconds * FrameRate < Frames * slowness) Thread.Sleep(1);
        if (Pointer.WentDown) FirstTouch = Math.Min(FirstTouch, Frames);
        Span<float> frame = stackalloc float[2 * FrameLength];
        frame.Clear();
        foreach (var voice in game.Mixer.Playing)
        {
            if (!voice.IsPlaying || !voice.IsAudible) continue;
            var track = TrackOf(voice.Clip!);
            if (voice.Time == 0) track.Starts.Add(Frames);
            Play(voice, frame);
            var (from, share) = (voice.Time * voice.Clip!.SampleRate, voice.HeardVolume * voice.HeardVolume);
            var loudness = known[voice.Clip.Name];
            track.Add(Frames, loudness.Energy(from, from + FrameLength * voice.HeardPitch) / voice.HeardPitch * share,
                loudness.Average * share);
        }
        limiter.Apply(frame, channels: 2);
        for (var i = 0; i < frame.Length; i += 2)
        {
            left.Add(frame[i]);
            right.Add(frame[i + 1]);
        }
    }

    static bool IsClipped(float sample) => Math.Abs(sample) >= 1;

    static void Play(Voice voice, Span<float> frame)
    {
        var clip = voice.Clip!;
        var samples = clip.From(0, int.MaxValue);
        var at = voice.Time * clip.SampleRate;
        for (var i = 0; i < frame.Length; i += 2, at += voice.HeardPitch)
        {
            if ((int)at >= clip.Frames && !voice.Loop) return;
            var place = (int)at % clip.Frames * clip.Channels;
            frame[i] += samples[place] / 32768f * voice.HeardVolume;
            frame[i + 1] += samples[place + clip.Channels - 1] / 32768f * voice.HeardVolume;
        }
    }

    Track TrackOf(SoundClip clip)
    {
        if (tracks.TryGetValue(clip.Name, out var track)) return track;
        if (!known.ContainsKey(clip.Name)) known[clip.Name] = new(clip);
        clip.Decode().Wait();                                   // each game has clips of its own
        return tracks[clip.Name] = new(clip);
    }
}

/// One clip in a recording.
sealed class Track(SoundClip clip)
{
    const double ShortestMoment = 0.1, LongestMoment = 0.4;

    /// Of one sample on average, in each frame.
    readonly List<double> energies = [];

    internal string Name => clip.Name;
    internal SoundKind Kind => clip.Kind;

    /// The frames in which it began.
    internal List<int> Starts { get; } = [];

    internal void Add(int frame, double energy, double average)
    {
        Average = Math.Max(Average, Loudness.Of(average));
        while (energies.Count <= frame) energies.Add(0);
        energies[frame] += energy * Recording.FrameRate / Recording.Rate;
    }

    /// In seconds: no longer than the clip.
    internal static double MomentOf(SoundClip clip) => Math.Clamp(clip.Length, ShortestMoment, LongestMoment);

    /// Of its loudest moment.
    internal double Loudest
    {
        get
        {
            var window = (int)(MomentOf(clip) * Recording.FrameRate);
            double sum = 0, most = 0;
            for (var i = 0; i < energies.Count; i++)
            {
                sum += energies[i] - (i >= window ? energies[i - window] : 0);
                most = Math.Max(most, sum);
            }
            return Loudness.Of(most / window);
        }
    }

    internal double Seconds => (double)energies.Count(static one => one > 0) / Recording.FrameRate;

    /// Of the whole clip, when it is as loud as it gets here.
    internal double Average { get; private set; } = double.NegativeInfinity;

    /// How often it began within so many seconds, at most.
    internal int MostStarts(double seconds) =>
        Starts.Count == 0 ? 0 : Starts.Max(first => Starts.Count(one => one >= first && one < first + seconds * Recording.FrameRate));
}
