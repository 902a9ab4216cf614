using Lavafall.Engine.Animation;
using Orvane.Skeletal;

namespace Orvane.UI;

/// The figure in the popup of a level's end: the king, or whoever has played in his place, as he looks on the board.
public sealed class HeroAtEnd : GameComponent
{
    [Designer] SceneObject king;
    [Designer] SkeletalGraphic other;
    /// The first that he knows.
    [Designer] string[] poses;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    protected override void OnEnabled()
    {
        var look = playerRuntime.KingCharacter.Alive() != null ? null
            : playerRuntime.Hero.Alive()?.Parent?.SceneObject.GetComponentInChildren<SkeletalAnimation>(includeInactive: true);
        king.SetActive(look == null);
        other.SceneObject.SetActive(look != null);
        if (look == null) return;
        other.Asset = look.Asset;
        if (look.Skeleton?.Skin is { } clothes) other.Wear(clothes);
        other.PlayOnly(Array.Find(poses, pose => look.Asset.Data.FindAnimation(pose) != null) ?? "", loop: true);
    }
}
