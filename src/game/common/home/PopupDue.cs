namespace Orvane.SceneFlow;

/// A popup that opens by itself when it is due.
public abstract class PopupDue : OpensByItself
{
    [Designer] internal string popup;

    /// Asked only when the popup can open now: whatever happens only once may be noted here.
    protected abstract bool TakeIfDue();

    public sealed override bool OpenIfDue()
    {
        if (!TakeIfDue()) return false;
        home.Show(popup);
        return true;
    }
}
