/*
 * Switches a skeleton between two named skins. The base skin is put on at the start, so a change
 * made before that is lost.
 */
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.Skeletal;

namespace Lavafall;

/// The princess as she was and as she becomes.
public sealed class PrincessOutfitModifier : EngineComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] string baseSkin = "default";
    [Designer] string changeSkin = "default";

    public void SetDefaultSkin() => skeletonAnimation.ChangeSkin(baseSkin);
    public void SetChangeSkin() => skeletonAnimation.ChangeSkin(changeSkin);

    protected override void WhenStarted() => SetDefaultSkin();
}
