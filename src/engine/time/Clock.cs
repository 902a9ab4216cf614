namespace Lavafall.Engine;

/// The game's only time. A window feeds it real seconds, a test feeds it whatever it likes.
/// One frame has one fixed step of 1/60 s; after a hitch up to three, and the rest is dropped.
public sealed class Clock
{
    public const float FixedStep = 1f / 60;

    /// How much may be missing to a moment that has been reached: frame times don't add up exactly.
    public const double Tolerance = 1e-5;

    const float NearlyAFrame = 0.002f;
    const int MostSteps = 3;

    double leftOver;

    /// Scaled game time since the start; constant within a frame.
    public double Now { get; private set; }

    /// Game time since the start that no time scale touches.
    public double UnscaledNow { get; private set; }
    public float Delta { get; private set; }
    public float UnscaledDelta { get; private set; }
    public int FrameCount { get; private set; }

    /// 0 is pause: no fixed steps, scaled timers and tweens stand still. So they do while somebody holds the game; what
    /// is set then counts afterwards.
    public float Scale { get => IsHeld ? 0 : field; set; } = 1;

    /// How many hold the game: see `Standstill`.
    internal int Holders { get; set; }
    internal bool IsHeld => Holders > 0;

    /// Begins a frame and says how many fixed steps it has.
    internal int Advance(float seconds)
    {
        if (float.Abs(seconds - FixedStep) < NearlyAFrame) seconds = FixedStep;
        seconds = Math.Clamp(seconds, 0, MostSteps * FixedStep);
        UnscaledDelta = seconds;
        Delta = seconds * Scale;
        UnscaledNow += UnscaledDelta;
        Now += Delta;
        FrameCount++;

        leftOver += Delta;
        var steps = Math.Min((int)((leftOver + Tolerance) / FixedStep), MostSteps);
        leftOver = Math.Max(0, leftOver - steps * (double)FixedStep);
        if (leftOver >= FixedStep) leftOver = 0;
        return steps;
    }
}
