namespace Orvane.SceneFlow;

/// Leads to a page in the home screen's row. Lay the tab over `home_tab`; the page's template has a `MenuSwapView` and
/// is loaded when the player first comes near.
public class HomeTab : HomeEntry
{
    [Designer] string page;

    public override string Target => page;
}
