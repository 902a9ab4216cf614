/*
 * Takes the next piece to unlock from the puzzle container at the start and shows its picture.
 * Collect previews that piece in the container and flies it to the middle of the world, where it
 * shrinks away. It needs OnStarted to have run first.
 */
namespace Lavafall;

/// A piece of the picture story that falls about the board by itself. A receptacle collects it.
public sealed class ImagePuzzleItem : Target
{
    const float PieceShown = 2, TimeToVanish = 0.5f;

    [Designer] SpriteRenderer render;
    [Designer] float scaleTime = 1;
    [Designer] float transitionTime = 1.5f;
    [Designer] BoolVariable isChestPuzzleInLevel;
    [Designer] PuzzleContainer puzzleContainer;

    PuzzleUnitData puzzleUnitData;
    Tween flight;
    bool isStoryComplete;

    public void Collect()
    {
        // With a full story the piece still flies, but there is nothing to preview.
        if (!isStoryComplete) puzzleContainer.Preview(puzzleUnitData, this);
        flight = Sequence.Create()
            .Chain(Tween.Scale(Transform, PieceShown, scaleTime))
            .Chain(Tween.Position(Transform, Vector3.Zero, transitionTime))
            .Chain(Tween.Scale(Transform, 0, TimeToVanish));
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        isStoryComplete = puzzleContainer.IsFull;
        if (!isStoryComplete) isChestPuzzleInLevel.Value = true;
        puzzleUnitData = puzzleContainer.UnitPrepareUnlockData;
        render.Sprite = puzzleUnitData.SpriteCollect;
    }

    protected override void OnDestroyed()
    {
        // The flag holds only while the piece exists, so it doesn't carry over.
        isChestPuzzleInLevel.Value = false;
        flight.Stop();
    }
}
