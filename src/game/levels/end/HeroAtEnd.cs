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

    /// Instead of those, for whoever knows it.
    internal string Pose { private get; set; } = "";

    protected override void OnEnabled()
    {
        var look = playerRuntime.KingCharacter.Alive() is { } ruler ? ruler.GetComponent<KingOutfitModifier>()?.Costume
            : playerRuntime.Hero.Alive()?.Parent?.SceneObject.GetComponentInChildren<SkeletalAnimation>(includeInactive: true);
        king.SetActive(look == null);
        other.SceneObject.SetActive(look != null);
        if (look != null) Dress(other, look, [Pose, .. poses], face);
        else if (Pose != "") king.GetComponent<SkeletalGraphic>()!.PlayOnly(Pose, loop: true);
    }

    /// As somebody on the board, in the first of these poses that he knows.
    internal static void Dress(SkeletalGraphic figure, SkeletalAnimation look, string[] poses, string face)
    {
        figure.Asset = look.Asset;
        if (look.Skeleton?.Skin is { } clothes) figure.Wear(clothes);
        FigureFace.Put(figure.GetSkeleton(), face);
        figure.PlayOnly(Array.Find(poses, pose => look.Asset.Data.FindAnimation(pose) != null) ?? "", loop: true);
    }
}
