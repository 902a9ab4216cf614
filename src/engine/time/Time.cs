namespace Lavafall.Engine;

/// The running game's clock, for components.
public static class Time
{
    static Clock Clock => Runtime.Current.Clock;

    /// Seconds of this frame, scaled. In a fixed step: the step's length.
    public static float Delta => Runtime.Current.InFixedStep ? Clock.FixedStep : Clock.Delta;
    public static float UnscaledDelta => Clock.UnscaledDelta;
    public const float FixedDelta = Clock.FixedStep;
    public static float Now => (float)Clock.Now;
    public static double PreciseNow => Clock.Now;
    public static float UnscaledNow => (float)Clock.UnscaledNow;
    public static int FrameCount => Clock.FrameCount;
    public static float Scale { get => Clock.Scale; set => Clock.Scale = value; }
}
