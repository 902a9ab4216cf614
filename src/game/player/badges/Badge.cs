namespace Orvane.UI;

/// A badge that is there while the player can afford something behind its button. A plain one never is; each feature
/// has a kind of its own. It keeps listening while it is hidden.
public class NotiIcon : NotiIconScale
{
    [Designer] ScriptableEventNoParam? eventUpdateCoin;
    [Designer] ScriptableEventNoParam seenAgainEvent;

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(eventUpdateCoin, OnNoticeUpdateCoin);
        Listen(seenAgainEvent, OnNoticeUpdateCoin);
        OnNoticeUpdateCoin();
    }

    public void OnNoticeUpdateCoin() => CheckActiveObject(CoinNeedUpgrade());

    public void CheckActiveObject(int valueCheck)
    {
        SceneObject.SetActive(UserData.GetCurrentCoin() >= valueCheck);
        if (IsActiveAndEnabled) PlayScale();
    }

    protected virtual int CoinNeedUpgrade() => Price.OutOfReach;
}
