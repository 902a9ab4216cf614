namespace Lavafall;

/// What somebody wears after a power-up potion.
public sealed class SupermanSkin : GameComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] string superman;

    public void ChangeSupermanSkin() => skeletonAnimation.ChangeSkin(superman);
}
