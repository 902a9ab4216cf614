using System.Linq;
using Lavafall.Engine.Sound;

namespace Lavafall.Bench.Sound;

/// How loud a clip is to the ear at each of its moments, after ITU-R BS.1770. Adding up is quick afterwards.
sealed class Loudness
{
    const double Offset = -0.691, Silence = 1e-12;

    /// All the energy up to each frame, of both loudspeakers.
    readonly double[] sums;

    internal Loudness(SoundClip clip)
    {
        clip.Decode().Wait();
        var samples = clip.From(0, int.MaxValue);
        sums = new double[clip.Frames + 1];
        for (var channel = 0; channel < clip.Channels; channel++)
        {
            var ear = new Weighting(clip.SampleRate);
            for (var i = 0; i < clip.Frames; i++)
            {
                var heard = ear.Hear(samples[i * clip.Channels + channel] / 32768.0);
                sums[i + 1] += heard * heard * (2 / clip.Channels);
            }
        }
        for (var i = 1; i < sums.Length; i++) sums[i] += sums[i - 1];
    }

    internal double Average => sums[^1] / (sums.Length - 1);

    /// From one frame to another. A loop goes on at its start.
    internal double Energy(double from, double to)
    {
        var whole = sums.Length - 1;
        var rest = Math.Max(0, to - whole);
        return sums[(int)Math.Min(to, whole)] - sums[(int)from] + sums[(int)Math.Min(rest, whole)];
    }

    /// Of the loudest stretch so long.
    internal double Most(int frames)
    {
        var most = 0.0;
        frames = Math.Min(frames, sums.Length - 1);
        for (var i = frames; i < sums.Length; i++) most = Math.Max(most, sums[i] - sums[i - frames]);
        return most / frames;
    }

    /// In LUFS, of the energy of one sample on average.
    internal static double Of(double energy) => Offset + 10 * Math.Log10(energy + Silence);

    /// A shelf above 1.7 kHz, then a cut below 38 Hz.
    sealed class Weighting
    {
        readonly Filter shelf, cut;

        internal Weighting(int rate)
        {
            double k = Math.Tan(Math.PI * 1681.974450955533 / rate), q = 0.7071752369554196;
            double high = Math.Pow(10, 3.999843853973347 / 20), band = Math.Pow(high, 0.4996667741545416);
            var a0 = 1 + k / q + k * k;
            shelf = new((high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
            (k, q) = (Math.Tan(Math.PI * 38.13547087602444 / rate), 0.5003270373238773);
            a0 = 1 + k / q + k * k;
            cut = new(1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }

        internal double Hear(double sample) => cut.Next(shelf.Next(sample));
    }

    sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        internal double Next(double x)
        {
            var y = b0 * x + first;
            (first, second) = (b1 * x - a1 * y + second, b2 * x - a2 * y);
            return y;
        }
    }
}
