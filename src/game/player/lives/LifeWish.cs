namespace Orvane.SceneFlow;

/// Who has no life left for what he wants gets to the shop; as soon as that has filled them up, his wish comes true.
public class LifeWish : DataAsset
{
    [Designer] ScriptableEventNoParam showLifeShopPopupEvent;

    Action? wish;

    public void FillUpFor(Action wish)
    {
        this.wish = wish;
        showLifeShopPopupEvent.Raise();
    }

    /// The shop has closed.
    internal void End(bool isFilled)
    {
        var wished = wish;
        wish = null;
        if (isFilled) wished?.Invoke();
    }
}
