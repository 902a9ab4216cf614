/// The lives counter: the number, or a sign for unlimited lives, and a way to the life shop while some are missing.
public class LifeNumberObserver : UITextValueObserver<int>
{
    const string RanOutKey = "first_time_out_of_lives";

    [Designer] SceneObject container;
    [Designer] SceneObject infinityIcon;
    [Designer] SceneObject moreLivesButton;
    [Designer] Button openLifeShopButton;
    [Designer] LifeReplenishmentSetting lifeReplenishmentSetting;
    [Designer] StringVariable remoteConfigIsUseLife;
    [Designer] bool isHavingMoreLivesButton;

    protected override void OverrideAwake()
    {
        // The base class has already written the number by now, so ShowWays can still replace it
        // with the sign for unlimited lives.
        if (remoteConfigIsUseLife.As<bool>()) ShowWays(observedValue.Value);
        else container.SetActive(false);
    }

    protected override void HandleOnValueChanged(int value)
    {
        // First the number, then ShowWays, which blanks it when lives are unlimited. The other way
        // round, the number would stand beside the sign.
        base.HandleOnValueChanged(value);
        ShowWays(value);
        if (value <= 0) Data.Save(RanOutKey, true);
    }

    void ShowWays(int lives)
    {
        var isInfinite = LifeClock.IsInfinite;
        if (isInfinite)
        {
            text.Value = "";
            infinityIcon.SetActive(true);
        }
        // With a maximum of 5, 5 lives hide the button and 3 offer it. Without
        // isHavingMoreLivesButton, 3 lives leave it as it was.
        if (isInfinite || lives >= lifeReplenishmentSetting.MaxLife) OfferMore(false);
        else if (isHavingMoreLivesButton) OfferMore(true);
    }

    void OfferMore(bool offered)
    {
        moreLivesButton.SetActive(offered);
        openLifeShopButton.Enabled = offered;
    }
}
