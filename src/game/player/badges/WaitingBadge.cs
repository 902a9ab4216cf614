namespace Orvane.UI;

/// A badge that is there while any of these waits for the player behind its button. It looks each second, and hides only its
/// picture, so that it can come back.
public class WaitingBadge : EverySecond
{
    [Designer] readonly ICallsPlayer[] waits = [];

    protected override void Show() => Need<Image>().Enabled = Array.Exists(waits, static one => one.CallsPlayer);
}

/// What a badge can call him to: an asset that knows whether there is something for him now.
public interface ICallsPlayer
{
    bool CallsPlayer { get; }

    /// He is in the middle of it: the way there stays in sight, also when nothing waits.
    bool IsGoingOn => false;
}
