namespace Orvane.SceneFlow;

/// One of the big boxes beside the bar of thirty days.
public class BigRewardComponent : GameComponent
{
    [Designer] Image chest;
    [Designer] SceneObject claimedTick, light;
    [Designer] Sprite openSprite, closeSprite;
    [Designer] LocaleTextComponent textGift;

    /// After so many it comes.
    public void ShowGifts(int gifts) => textGift.UpdateArgs($"{gifts}");

    /// `isReady`: it waits to be opened.
    public void Show(bool isPassed, bool isReady)
    {
        claimedTick.SetActive(isPassed);
        light.SetActive(isReady);
        chest.Sprite = isPassed ? openSprite : closeSprite;
    }
}
