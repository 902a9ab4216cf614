namespace Orvane.UI;

/// Before the victory: the piece that lay in the chest flies to its place in the story's picture. Then the victory comes by
/// itself, and goes on showing the picture. The first piece tells what they are for; a complete picture stays until the player
/// has seen enough.
public class PuzzleStoryPopup : Popup<PuzzleStoryView>
{
    public override void DidPushEnter() => View.PlaceNewPiece();
}

public class PuzzleStoryView : View
{
    const float SecondsToGrow = 0.3f, SecondsToFly = 0.35f, SizeInChest = 0.2f, SizeWhenFound = 1.3f, SecondsToSee = 0.35f, SecondsToRead = 1;

    [Designer] PuzzleContainer puzzleContainer;
    [Designer] StoryPicture picture;
    [Designer] LocaleTextComponent title;

    /// The victory has the same, which flies to its place from here. Both fly as one while this popup fades.
    [Designer] KeyframeAnimator frame;
    [Designer] SceneObject purpose;

    /// What the pieces are for: with how many the player has, how many there are, and the coins for all.
    [Designer] LocaleTextComponent textPurpose;

    /// With all of them: where the coins are.
    [Designer] LocaleText completeText;
    [Designer] int coinsForStory;
    [Designer] ScriptableEventNoParam closePuzzleStoryPopupEvent;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundFound;
    [Designer] Audio soundPlaced, soundComplete;

    /// With the last piece.
    [Designer] Celebration celebration;

    PuzzleChapterData? chapter;
    Tween flight;

    protected override void OnCreated() => Listen(closePuzzleStoryPopupEvent, () => frame.Play("fly"));

    bool IsFirst => chapter?.PiecesFound == 1;

    public override Task Initialize()
    {
        chapter = puzzleContainer.PreviewChapterData;
        if (chapter == null) return Task.CompletedTask;
        picture.Show(chapter);
        picture.ImageOf(chapter.UnitCurrentIndex).Transform.LocalScale = Vector3.Zero;
        title.Variable = chapter.TextName;
        purpose.SetActive(IsFirst || chapter.IsComplete);
        textPurpose.Show(chapter.IsComplete ? completeText : textPurpose.Variable,
            $"{chapter.PiecesFound}", $"{chapter.listPuzzleUnitData.Length}", $"{coinsForStory}");
        return Task.CompletedTask;
    }

    /// It rises from where it was found, over the others, and takes its place.
    public void PlaceNewPiece()
    {
        if (chapter == null) return;
        var piece = (UIRect)picture.ImageOf(chapter.UnitCurrentIndex).Transform;
        var place = piece.AnchoredPosition;
        piece.Position2D = Camera.Main is { } eye && puzzleContainer.FoundAt is { } find ? Canvas.ToWorld(eye.WorldToScreen(find)) : picture.Transform.Position2D;
        piece.LocalScale = new(SizeInChest);
        piece.SetAsLastSibling();
        sfxPlayEvent.Play(soundFound);
        flight = Sequence.Create()
            .Chain(Tween.Scale(piece, SizeWhenFound, (SecondsToGrow, Ease.OutCubic)))
            .Group(Tween.AnchoredPosition(piece, Vector2.Zero, (SecondsToGrow, Ease.OutCubic)))
            .Chain(Tween.AnchoredPosition(piece, place, (SecondsToFly, Ease.InOutCubic)))
            .Group(Tween.Scale(piece, 1, (SecondsToFly, Ease.InCubic)))
            .ChainCallback(HasLanded);
        if (!chapter.IsComplete) StartRoutine(GoOn());
    }

    void HasLanded()
    {
        sfxPlayEvent.Play(soundPlaced);
        if (chapter is not { IsComplete: true }) return;
        sfxPlayEvent.Play(soundComplete);
        celebration.Begin(CloseByPlayer);
    }

    IEnumerator GoOn()
    {
        yield return Wait.Seconds(SecondsToGrow + SecondsToFly + (IsFirst ? SecondsToRead : SecondsToSee));
        yield return Wait.Until(() => PopupContainer.Of(Transform) is { IsInTransition: false });
        CloseByPlayer();
    }

    protected override void OnDestroyed() => flight.Stop();
}
