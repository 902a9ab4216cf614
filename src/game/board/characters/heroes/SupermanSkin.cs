using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.Skeletal;

namespace Lavafall;

/// What somebody wears after a power-up potion.
public sealed class SupermanSkin : EngineComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] string superman;

    public void ChangeSupermanSkin() => skeletonAnimation.ChangeSkin(superman);
}
