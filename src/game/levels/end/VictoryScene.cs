using Orvane.Skeletal;

namespace Orvane.UI;

/// Over the panel of a victory: the winner, who rejoices in another way after each level, and beside him the picture of which
/// he has found a piece, or whom he has saved.
public sealed class VictoryScene : GameComponent
{
    [Designer] HeroAtEnd hero;
    [Designer] string[] poses;

    /// So far from the middle, and so much smaller, he makes room for somebody or something beside him.
    [Designer] float aside = 235, sizeAside = 0.82f;

    /// Beside him while he is alone.
    [Designer] List<SceneObject> poppers;

    [Designer] SkeletalGraphic friend;
    [Designer] CharacterRuntimeSetSO characterRuntime;

    [Designer] SceneObject story;
    [Designer] StoryPicture picture;
    [Designer] Slider pieces;
    [Designer] Text count;

    Vector3 size;

    protected override void OnCreated() => size = hero.Transform.LocalScale;

    /// The level's pieces and friends are still there. `coins` are those for a complete picture.
    internal void Show(int wonIndex, PuzzleChapterData? found, int coins)
    {
        var saved = found == null ? characterRuntime.Items.Find(static one => one is Princess { IsDead: false }) : null;
        var joy = hero.Pose = poses[wonIndex % poses.Length];
        var isAlone = found == null && saved == null;
        hero.Transform.LocalPosition = hero.Transform.LocalPosition with { X = isAlone ? 0 : -aside };
        hero.Transform.LocalScale = isAlone ? size : size * sizeAside;
        foreach (var popper in poppers) popper.SetActive(isAlone);
        friend.SceneObject.SetActive(saved != null);
        if (saved != null) HeroAtEnd.Dress(friend, saved.SceneObject.GetComponentInChildren<SkeletalAnimation>()!, [joy], "happy");
        story.SetActive(found != null);
        if (found == null) return;
        picture.Show(found);
        (pieces.Value, count.Value) = (found.RatioComplete, coins > 0 ? $"+{coins}" : $"{found.PiecesFound}/{found.listPuzzleUnitData.Length}");
    }
}
