namespace Lavafall.Engine;

/// What a routine can wait for. All of these can be kept and used again.
public static class Wait
{
    public static readonly object EndOfFrame = new WaitForMoment(FrameMoment.EndOfFrame);
    public static readonly object AfterFixedStep = new WaitForMoment(FrameMoment.AfterFixedStep);

    /// Between the steps of a routine; for a single call there is `After`. Scaled time; at least one frame.
    public static object Seconds(float seconds) => new WaitForSeconds(seconds);
    public static object UnscaledSeconds(float seconds) => new WaitForUnscaledSeconds(seconds);
    public static object Until(Func<bool> condition) => new WaitUntil(condition);
}

/// A wait with a rule of its own, asked once a frame.
public abstract class CustomWait
{
    public abstract bool KeepWaiting { get; }
}

sealed record WaitForSeconds(float Seconds);
sealed record WaitForUnscaledSeconds(float Seconds);
sealed record WaitForMoment(FrameMoment Moment);

sealed class WaitUntil(Func<bool> condition) : CustomWait
{
    public override bool KeepWaiting => !condition();
}
