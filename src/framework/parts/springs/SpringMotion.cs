namespace Orvane.Spring;

/// The equation of all springs.
static class SpringMotion
{
    /// Where a spring at rest at 0 is, and how fast it moves, some time after a push of speed 1. Every motion of the
    /// spring is a sum of this answer, taken so many times.
    internal static (float Place, float Speed) AfterPush(float damping, float mass, float stiffness, float time)
    {
        var frequency = MathF.Sqrt(stiffness / mass);
        var ratio = damping / (2 * MathF.Sqrt(mass * stiffness));
        var decay = frequency * ratio;
        if (ratio < 1)          // it swings
        {
            var w = frequency * MathF.Sqrt(1 - ratio * ratio);
            var (sin, cos) = MathF.SinCos(w * time);
            var left = MathF.Exp(-decay * time);
            return (left * sin / w, left * (cos - decay / w * sin));
        }
        if (ratio > 1)          // it creeps back
        {
            var w = frequency * MathF.Sqrt(ratio * ratio - 1);
            var (slow, fast) = (w - decay, -w - decay);
            var (slowLeft, fastLeft) = (MathF.Exp(slow * time), MathF.Exp(fast * time));
            return ((slowLeft - fastLeft) / (2 * w), (slow * slowLeft - fast * fastLeft) / (2 * w));
        }
        var rest = MathF.Exp(-frequency * time);
        return (time * rest, (1 - frequency * time) * rest);
    }
}
