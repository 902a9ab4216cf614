/*
 * Changes the skin of her skeleton between two named ones, beginning with baseSkin at the start,
 * whatever was set before.
 */
namespace Lavafall;

/// The two dresses of the princess.
public sealed class PrincessOutfitModifier : GameComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] string baseSkin;
    [Designer] string changeSkin;

    public void SetDefaultSkin() => skeletonAnimation.ChangeSkin(baseSkin);
    public void SetChangeSkin() => skeletonAnimation.ChangeSkin(changeSkin);

    protected override void OnStarted() => SetDefaultSkin();
}
