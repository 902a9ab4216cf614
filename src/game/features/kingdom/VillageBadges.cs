namespace Orvane.SceneFlow;

/// Calls the player to the kingdom's chest while it waits, and to the kingdom itself.
public class VillageChestBadge : EverySecond
{
    [Designer] Image picture;
    [Designer] VillageChest villageChest;

    protected override void Show() => picture.Enabled = villageChest.IsReady;
}

/// There have been raids of which the player hasn't read.
public class VillageNewsBadge : EverySecond
{
    [Designer] Image picture;
    [Designer] VillageAttackSystem systemAttack;

    protected override void Show() => picture.Enabled = systemAttack.HasNews;
}
