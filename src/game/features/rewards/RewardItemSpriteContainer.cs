/*
 * Sums the stars, bombs and shields in a reward's lines and picks one icon by which sums are above
 * zero.
 */
namespace Orvane.SceneFlow;

/// The pictures for a reward, by what is in it.
public class RewardItemSpriteContainer : DataAsset
{
    [Designer] SceneObject bombShieldStarIcon, bombShieldIcon, bombIcon, starIcon, coinIcon, shieldIcon;

    public SceneObject GetSprite(List<ItemReward> lines)
    {
        var star = ItemRewardPackage.Sum(lines, ETypeResource.Star) > 0;
        var bomb = ItemRewardPackage.Sum(lines, ETypeResource.Bomb) > 0;
        var shield = ItemRewardPackage.Sum(lines, ETypeResource.Shield) > 0;
        // The first match wins, so fuller sets stand first: star and bomb without shield give
        // `bombIcon`. With no sum above zero it is `coinIcon`, coins or not.
        return (star, bomb, shield) switch
        {
            (true, true, true) => bombShieldStarIcon,
            (_, true, true) => bombShieldIcon,
            (_, true, _) => bombIcon,
            (_, _, true) => shieldIcon,
            (true, _, _) => starIcon,
            _ => coinIcon,
        };
    }
}
