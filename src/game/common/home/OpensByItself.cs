namespace Orvane.SceneFlow;

/// Something that opens without a tap when the player comes home. Home asks one after the other, as `popups_in_order.json`
/// lists them, until the first is due, so that never two come at once.
public abstract class OpensByItself : GameComponent
{
    [Designer] protected Home home;

    /// Whether it is asked only when the player comes home or a new day begins there. What follows from his own doing can't
    /// wait: it is asked again when a popup has closed, and each second while he looks at home.
    public virtual bool CanWait => true;

    /// Opens it if it is due, usually by `home.Show`, and tells whether it was.
    public abstract bool OpenIfDue();
}
