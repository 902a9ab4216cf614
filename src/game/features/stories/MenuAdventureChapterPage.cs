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

    PuzzleChapterData chapter, before;
    Action<PuzzleChapterData> preview;

    protected override void OnCreated()
    {
        buttonPreview.OnClick.Add(() => preview(chapter));
        buttonPicture.OnClick.Add(() => AnswerBubble.Say(lockObject.Transform,
            chapter.IsUnlock ? piecesText.Value! : completeFirstText.Fill(before.TextName.Value!)));
    }

    /// `before` has to be complete first.
    public void Setup(PuzzleChapterData chapterData, PuzzleChapterData before, int pageIndex,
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
        buttonPreview.SceneObject.SetActive(chapter is { IsComplete: true, IsGetReward: true });
    }

    /// The name in the language of now.
    public void SetTextAgain() => titleChapter.Value = chapter.TextName.Value ?? "";
}
