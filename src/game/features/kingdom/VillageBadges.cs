namespace Orvane.SceneFlow;

/// Calls the player to the kingdom's chest while it waits.
public class VillageChestBadge : WaitingBadge
{
    [Designer] VillageChest villageChest;

    protected override bool IsWaiting => villageChest.IsReady;
}

/// Calls him to the kingdom: for the chest, because somebody has raided it, or because a season is over. All of them come also
/// while he looks elsewhere.
public class KingdomBadge : WaitingBadge
{
    [Designer] VillageChest villageChest;
    [Designer] VillageAttackSystem systemAttack;
    [Designer] EndedEvents endedEvents;

    protected override bool IsWaiting
    {
        get
        {
            systemAttack.CheckBeingAttacked();
            return villageChest.IsReady || systemAttack.HasNews || endedEvents.Has(EndedKind.Season);
        }
    }
}

/// There have been raids of which the player hasn't read.
public class VillageNewsBadge : WaitingBadge
{
    [Designer] VillageAttackSystem systemAttack;

    protected override bool IsWaiting => systemAttack.HasNews;
}
