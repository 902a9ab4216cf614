namespace Orvane.UI;

/// The badge that tells: a new room waits, or there are coins for a piece of furniture that the player hasn't looked at since.
public class NotiIconDecor : NotiIcon
{
    [Designer] DecorContainer decorContainer;
    [Designer] SceneObject? lockIconObject;

    protected override int CoinNeedUpgrade() =>
        lockIconObject.Alive() is not { ActiveInHierarchy: true } && (decorContainer.HasNew || decorContainer.IsNewRoomReady) ? 0 : Price.OutOfReach;
}
