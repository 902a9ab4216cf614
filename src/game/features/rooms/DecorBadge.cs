namespace Orvane.UI;

/// The badge that tells: there are coins for a piece of furniture, and the player hasn't looked at it since.
public class NotiIconDecor : NotiIcon
{
    [Designer] DecorContainer decorContainer;
    [Designer] SceneObject? lockIconObject;

    protected override int CoinNeedUpgrade() =>
        lockIconObject.Alive() is not { ActiveInHierarchy: true } && decorContainer.HasNew ? 0 : Price.OutOfReach;
}
