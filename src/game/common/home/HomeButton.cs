namespace Orvane.SceneFlow;

/// Opens a feature's popup at home. Lay the button over `home_button`. A feature whose popup asks something of home has
/// a class of its own.
public class HomeButton : HomeEntry
{
    [Designer] string popup;
    [Designer] HomeSide side;

    /// What the statistics get to hear of a tap: screen, feature and button.
    [Designer] readonly string[] click = [];

    /// Nothing else can be tapped for a moment.
    [Designer] bool locksButtons = true;

    /// The play button rests until the popup has closed.
    [Designer] bool turnsPlayOff;

    [Designer] protected Home home;

    public override string Target => popup;
    public HomeSide Side => side;
    public IReadOnlyList<string> Click => click;
    public bool LocksButtons => locksButtons;
    public bool TurnsPlayOff => turnsPlayOff;

    protected override void OnStarted() => Need<Button>().OnClick.Add(() => home.Show(popup));

    /// Opens what is no popup, and answers true. It calls `closed` in the end.
    public virtual bool OpenPage(Action closed) => false;

    /// The popup is loaded, but not set up yet: the moment to hand it its data, and what its buttons do at home.
    public virtual void WhenOpened(Popup popup) { }

    /// It has closed.
    public virtual void WhenClosed() { }
}

/// Where a button hangs. Those at the sides close up when one is missing.
public enum HomeSide
{
    /// Where its template puts it.
    Own,
    Left,
    Right,

    /// Below the counters.
    Top,
}
