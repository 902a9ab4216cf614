using Orvane.Skeletal;

namespace Orvane.UI;

/// Over the panel of a victory: the winner, who rejoices in another way after each level, and beside him the picture of which
/// he has found a piece, or whom he has saved.
public sealed class VictoryScene : GameComponent
{
    [Designer] HeroAtEnd hero;
    [Designer] string[] poses;

    /// So far from the middle he makes room.
    [Designer] float aside = 200;

    [Designer] SkeletalGraphic friend;
    [Designer] CharacterRuntimeSetSO characterRuntime;

    [Designer] SceneObject story;
    [Designer] StoryPicture picture;
    [Designer] Slider pieces;
    [Designer] Text count;

    /// The level's pieces and friends are still there.
    internal void Show(int wonIndex, PuzzleChapterData? found)
    {
        var saved = found == null ? characterRuntime.Items.Find(static one => one is Princess { IsDead: false }) : null;
        var joy = hero.Pose = poses[wonIndex % poses.Length];
        hero.Transform.LocalPosition = hero.Transform.LocalPosition with { X = found == null && saved == null ? 0 : -aside };
        friend.SceneObject.SetActive(saved != null);
        if (saved != null) HeroAtEnd.Dress(friend, saved.SceneObject.GetComponentInChildren<SkeletalAnimation>()!, [joy], "happy");
        story.SetActive(found != null);
        if (found == null) return;
        picture.Show(found);
        (pieces.Value, count.Value) = (found.RatioComplete, $"{found.PiecesFound}/{found.listPuzzleUnitData.Length}");
    }
}
