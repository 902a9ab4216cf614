namespace Orvane.SceneFlow;

/// One story in the row of the adventure page: its picture, its name, and how much of it has been found.
public class MenuAdventureChapterPage : GameComponent
{
    [Designer] Image bg;
    [Designer] StoryPicture picture;
    [Designer] Slider progressBar;
    [Designer] Button buttonPreview;
    [Designer] Text titleChapter;
    [Designer] LocaleTextComponent orderChapter;
    [Designer] SceneObject lockObject;

    /// Over the picture: tells where its pieces are, or which story comes first.
    [Designer] Button buttonPicture;
    [Designer] LocaleText piecesText, completeFirstText;
    [Designer] Text textPieces;

    /// Below the progress.
    [Designer] LocaleTextComponent textWhere;
    [Designer] LocaleText nextChestText;

    /// In its place once the chest of the complete picture is empty; a locked story says there what opens it.
    [Designer] LocaleTextComponent textTale;

    PuzzleChapterData chapter, before;
    Action<PuzzleChapterData> preview;

    protected override void OnCreated()
    {
        buttonPreview.OnClick.Add(() => preview(chapter));
        buttonPicture.OnClick.Add(() => AnswerBubble.Say(lockObject.Transform, piecesText.Value!));
    }

    /// `before` has to be complete first. The next chest with a piece is in the level `nextChest`, or in none when that is 0.
    public void Setup(PuzzleChapterData chapterData, PuzzleChapterData before, int pageIndex, int nextChest,
        Action<PuzzleChapterData> previewAdventure)
    {
        (chapter, this.before, preview) = (chapterData, before, previewAdventure);
        bg.Transform.LocalScale = new(pageIndex % 2 == 0 ? 1 : -1, 1, 1);
        picture.Show(chapter);
        SetTextAgain();
        orderChapter.UpdateArgs($"{pageIndex + 1}");
        lockObject.SetActive(!chapter.IsUnlock);
        progressBar.SceneObject.SetActive(chapter is { IsUnlock: true, IsGetReward: false });
        progressBar.Value = chapter.RatioComplete;
        textPieces.Value = $"{chapter.PiecesFound}/{chapter.listPuzzleUnitData.Length}";
        textWhere.Show(nextChest > 0 ? nextChestText : piecesText, $"{nextChest}");
        var isTold = chapter is { IsComplete: true, IsGetReward: true };
        textTale.Show(chapter.IsUnlock ? chapter.TextTale : completeFirstText, $"{before.TextName.Value}");
        textTale.SceneObject.SetActive(isTold || !chapter.IsUnlock);
        buttonPreview.SceneObject.SetActive(isTold);
    }

    /// The name in the language of now.
    public void SetTextAgain() => titleChapter.Value = chapter.TextName.Value ?? "";
}
