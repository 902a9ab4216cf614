namespace Orvane.SceneFlow;

/// Something that the game tells the player unasked. `content/screens/news/assets.json` has all of it, in order.
public abstract class News : DataAsset
{
    /// What tells it, by the name of its template: a popup, or a page of home.
    [Designer] internal string popup = "";

    /// Asks the player to take part in something: not so soon after another one.
    [Designer] internal readonly bool isOffer;

    /// By the index of the player's next level: the first one and the last.
    [Designer] int fromIndex;
    [Designer] int toIndex = int.MaxValue;
    [Designer] protected IntVariable levelCurrentIndex;

    public virtual string Popup => popup;

    /// Asked again and again: it changes nothing.
    public bool IsDue => levelCurrentIndex.Value >= fromIndex && levelCurrentIndex.Value <= toIndex && IsReady;

    protected abstract bool IsReady { get; }

    /// The player sees it now: the place to remember that.
    public virtual void NoteTold() { }
}
