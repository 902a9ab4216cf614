namespace Orvane.UI;

/// A badge that is there while something waits for the player behind its button. It looks each second, and hides only its
/// picture, so that it can come back.
public abstract class WaitingBadge : EverySecond
{
    protected abstract bool IsWaiting { get; }

    protected sealed override void Show() => Need<Image>().Enabled = IsWaiting;
}
