namespace Orvane.UI;

/// The badge that tells: there are coins for the next piece of furniture.
public class NotiIconDecor : NotiIcon
{
    [Designer] DecorContainer decorContainer;
    [Designer] SceneObject? lockIconObject;

    protected override int CoinNeedUpgrade() =>
        lockIconObject.Alive() is { ActiveInHierarchy: true } ? Price.OutOfReach : decorContainer.MinCoinNeedUpgrade();
}
