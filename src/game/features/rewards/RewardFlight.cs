namespace Orvane.SceneFlow;

/// Sends the icons of a reward to the counters, which count on when they arrive. The player has the reward already.
public class RewardFlight : DataAsset
{
    /// Of bombs and shields, to the sides.
    const float Aside = 50;

    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    [Designer] ScriptableEventSceneObject starRewardMoveEvent, bombRewardMoveEvent, shieldRewardMoveEvent;
    [Designer] SceneObject starPrefab, bombPrefab, shieldPrefab;

    public void Start(ItemRewardPackage reward, Transform from) => Start(reward.ListItemReward, from);

    public void Start(List<ItemReward> lines, Transform from)
    {
        foreach (var kind in Enum.GetValues<ETypeResource>())
            if (ItemRewardPackage.Sum(lines, kind) is > 0 and var amount) Start(kind, amount, from);
    }

    public void Start(ETypeResource kind, int amount, Transform from)
    {
        switch (kind)
        {
            case ETypeResource.Coin: fxCoinSpawnEvent.Raise(from.Position2D, amount); break;
            case ETypeResource.Star: Send(starPrefab, 0, starRewardMoveEvent, from); break;
            case ETypeResource.Bomb: Send(bombPrefab, -Aside, bombRewardMoveEvent, from); break;
            case ETypeResource.Shield: Send(shieldPrefab, Aside, shieldRewardMoveEvent, from); break;
        }
    }

    static void Send(SceneObject template, float aside, ScriptableEventSceneObject channel, Transform from)
    {
        var icon = template.Copy(from);
        icon.Transform.LocalPosition = new(aside, 0, 0);
        icon.Transform.EulerAngles = Vector3.Zero;
        channel.Raise(icon);
        if (icon.Transform.Parent == from) icon.Destroy();          // it has no counter here
    }
}
