using Lavafall.Engine;
using Orvane.Component;

namespace Orvane.SceneFlow;

/// Sends the icons of a reward to the counters, which count on when they arrive. The player has the reward already.
public class RewardFlight : DataAsset
{
    /// Of bombs and shields, to the sides.
    const float Aside = 50;

    [Designer] ScriptableEventVfxMagnet fxCoinSpawnEvent;
    [Designer] ScriptableEventSceneObject starRewardMoveEvent, bombRewardMoveEvent, shieldRewardMoveEvent;
    [Designer] SceneObject starPrefab, bombPrefab, shieldPrefab;

    public void Start(ItemRewardPackage reward, Transform from)
    {
        var (coin, star, bomb, shield, _) = reward.GetResourceInItemReward();
        if (coin > 0) fxCoinSpawnEvent.Raise(from.Position2D, coin);
        if (star > 0) Send(starPrefab, 0, starRewardMoveEvent);
        if (bomb > 0) Send(bombPrefab, -Aside, bombRewardMoveEvent);
        if (shield > 0) Send(shieldPrefab, Aside, shieldRewardMoveEvent);

        void Send(SceneObject template, float aside, ScriptableEventSceneObject channel)
        {
            var icon = template.Copy(from);
            icon.Transform.LocalPosition = new(aside, 0, 0);
            channel.Raise(icon);
        }
    }
}
