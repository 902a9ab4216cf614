using Lavafall.Engine;
using Lavafall.Engine.Animation;

namespace Lavafall;

/// The treasure chest, the goal of many levels. Lava destroys it, and the level with it.
public sealed class ChestPuzzleItem : Target, IFluid
{
    [Designer] SkeletalAnimation skeChestNormal;
    [Designer] string animOpen = "open";

    public EBallType GetFluidType() => EBallType.LevelTargetItem;
    public void HandleOnCollision(SceneObject other) { }

    /// The king opens it.
    public void Collect() => skeChestNormal.AnimationState!.SetAnimation(0, animOpen, false);
}
