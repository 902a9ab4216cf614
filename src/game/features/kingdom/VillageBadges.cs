namespace Orvane.SceneFlow;

/// Calls the player to the kingdom's chest while it waits, and to the kingdom itself.
public class VillageChestBadge : WaitingBadge
{
    [Designer] VillageChest villageChest;

    protected override bool IsWaiting => villageChest.IsReady;
}

/// There have been raids of which the player hasn't read.
public class VillageNewsBadge : WaitingBadge
{
    [Designer] VillageAttackSystem systemAttack;

    protected override bool IsWaiting => systemAttack.HasNews;
}
