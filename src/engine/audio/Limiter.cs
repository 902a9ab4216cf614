namespace Lavafall.Engine.Sound;

/// Turns everything down for a moment when an explosion, a scream and twenty coins come together, so that loudspeakers
/// don't crackle.
internal sealed class Limiter
{
    const float Ceiling = 0.9f;

    /// The way back to full volume takes a tenth of a second.
    const float Recovery = 1 / 4410f;

    float gain = 1;

    /// The deepest share of the volume so far.
    internal float Lowest { get; private set; } = 1;

    internal void Apply(Span<float> samples, int channels)
    {
        for (var i = 0; i + channels <= samples.Length; i += channels)
        {
            var moment = samples.Slice(i, channels);
            var peak = 0f;
            foreach (var sample in moment) peak = MathF.Max(peak, MathF.Abs(sample));
            gain += (1 - gain) * Recovery;
            if (peak * gain > Ceiling)
            {
                gain = Ceiling / peak;
                Lowest = MathF.Min(Lowest, gain);
            }
            foreach (ref var sample in moment) sample *= gain;
        }
    }
}
