namespace Orvane.UI;

/// The badge that tells: there are coins for a piece of furniture that the player hasn't seen at that price today.
public class NotiIconDecor : NotiIcon
{
    [Designer] DecorContainer decorContainer;
    [Designer] SceneObject? lockIconObject;

    protected override int CoinNeedUpgrade() =>
        lockIconObject.Alive() is { ActiveInHierarchy: true } ? Price.OutOfReach
        : decorContainer.MinCoinNeedUpgrade(decorContainer.CoinsSeen);
}
