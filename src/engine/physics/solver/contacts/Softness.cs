namespace Lavafall.Engine.Solver;

/// A constraint that gives way like a damped spring: it corrects errors smoothly instead of at one blow.
readonly struct Softness
{
    public readonly float Correction;
    public readonly float MassScale;
    public readonly float ImpulseScale;

    public static readonly Softness Rigid = new(0, 1, 0);

    Softness(float correction, float massScale, float impulseScale) =>
        (Correction, MassScale, ImpulseScale) = (correction, massScale, impulseScale);

    public static Softness Spring(float hertz, float damping, float seconds)
    {
        var omega = 2 * MathF.PI * hertz;
        var a = 2 * damping + seconds * omega;
        var b = seconds * omega * a;
        var c = 1 / (1 + b);
        return new(omega / a, b * c, c);
    }
}
