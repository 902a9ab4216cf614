namespace Orvane.Monetization;

/// One ad, and what follows it. Who asks for an ad while another one runs gets one of his own that shows nothing.
sealed class AdShowing
{
    internal Action? Closed { get; set; }
    internal Action? Completed { get; set; }

    /// Tells everybody, once.
    internal void End(AdOutcome outcome)
    {
        var (closed, completed) = (Closed, Completed);
        (Closed, Completed) = (null, null);
        Listeners.Call(closed);
        if (outcome == AdOutcome.Completed) Listeners.Call(completed);
    }
}
