using Lavafall.Engine.Animation;
using Orvane.Skeletal;

namespace Orvane.UI;

/// The figure that is shown large when a level ends, or when he has drunk: the king, or whoever plays in his place, as he
/// looks on the board.
public sealed class HeroAtEnd : GameComponent
{
    [Designer] SceneObject king;
    [Designer] SkeletalGraphic other;
    /// The first that he knows.
    [Designer] string[] poses;
    /// Where he has one for this mood.
    [Designer] string face = "";
    [Designer] PlayerRuntimeSetSO playerRuntime;

    protected override void OnEnabled()
    {
        var look = playerRuntime.KingCharacter.Alive() is { } ruler ? ruler.GetComponent<KingOutfitModifier>()?.Costume
            : playerRuntime.Hero.Alive()?.Parent?.SceneObject.GetComponentInChildren<SkeletalAnimation>(includeInactive: true);
        king.SetActive(look == null);
        other.SceneObject.SetActive(look != null);
        if (look == null) return;
        other.Asset = look.Asset;
        if (look.Skeleton?.Skin is { } clothes) other.Wear(clothes);
        FigureFace.Put(other.GetSkeleton(), face);
        other.PlayOnly(Array.Find(poses, pose => look.Asset.Data.FindAnimation(pose) != null) ?? "", loop: true);
    }
}
