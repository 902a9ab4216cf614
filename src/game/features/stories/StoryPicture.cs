namespace Orvane.SceneFlow;

/// The picture of a story: pale, with the pieces in colour that the player has found. The lines of the others show how many there are.
public class StoryPicture : GameComponent
{
    [Designer] Image bgPuzzle;

    /// One image for each piece.
    [Designer] readonly Image[] listPuzzleImage;
    [Designer] Color missing = Color.White;

    public void Show(PuzzleChapterData chapter)
    {
        bgPuzzle.Sprite = chapter.Background_;
        bgPuzzle.SetNativeSize();
        for (var i = 0; i < listPuzzleImage.Length; i++)
        {
            var piece = i < chapter.listPuzzleUnitData.Length ? chapter.listPuzzleUnitData[i] : null;
            var (image, isFound) = (listPuzzleImage[i], chapter.IsUnlock && piece is { IsUnlock: true });
            image.SceneObject.SetActive(piece != null);
            if (piece == null) continue;
            (image.Grey, image.Color) = (!isFound, isFound ? Color.White : missing);
            image.Sprite = piece.SpriteRender;
            image.SetNativeSize();
            ((UIRect)image.Transform).AnchoredPosition = piece.ArchorPosition;
        }
    }

    public Image ImageOf(int piece) => listPuzzleImage[piece];
}
