namespace Orvane.SceneFlow;

/// A key or a suitcase for nothing, every twelve hours.
public class LuckyWheelFreeGift : GameComponent
{
    static readonly FreeClock clock = new("LUCKY_FREE_ITEM_TIME", TimeSpan.FromHours(12));

    [Designer] SceneObject keyVisual, suitcaseVisual;
    [Designer] Button buttonClaim;
    [Designer] LuckyWheelContainer luckyWheelContainer;

    bool isKey;
    Action? claimed;

    protected override void OnCreated() => buttonClaim.OnClick.Add(Claim);

    public void ShowIfFree(Action claimed)
    {
        SceneObject.SetActive(clock.IsFree);
        (this.claimed, isKey) = (claimed, Dice.Range(0, 2) == 0);
        keyVisual.SetActive(isKey);
        suitcaseVisual.SetActive(!isKey);
    }

    void Claim()
    {
        SceneObject.SetActive(false);
        if (!clock.IsFree) return;
        clock.Restart();
        if (isKey) luckyWheelContainer.IncreaseKeyIndex(1);
        else luckyWheelContainer.IncreaseSuitcaseIndex(1);
        claimed?.Invoke();
    }
}
