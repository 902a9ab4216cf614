/// A page in the home screen's row of pages. The row calls these moments; each page overrides what it needs.
public abstract class MenuSwapView : GameComponent
{
    /// Where the place has music of its own.
    [Designer] public Audio? music;

    /// Once, before the page is seen for the first time.
    public virtual void Setup() { }

    /// Each time the player has come to rest on this page.
    public virtual void SetupWhenComplete() { }
}
