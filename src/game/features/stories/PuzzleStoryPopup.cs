namespace Orvane.UI;

/// Before the victory: the piece that lay in the chest flies to its place in the story's picture. Then the victory comes by
/// itself, but a complete picture stays until the player has seen enough.
public class PuzzleStoryPopup : Popup<PuzzleStoryView>
{
    public override void DidPushEnter() => View.PlaceNewPiece();
}

public class PuzzleStoryView : View
{
    const float SecondsToGrow = 0.35f, SecondsToFly = 0.55f, SizeWhenFound = 1.5f, SecondsToSee = 1;

    [Designer] PuzzleContainer puzzleContainer;
    [Designer] StoryPicture picture;
    [Designer] LocaleTextComponent title;

    /// What the pieces are for: with how many the player has, how many there are, and the coins for all.
    [Designer] LocaleTextComponent textPurpose;

    /// With all of them: where the coins are.
    [Designer] LocaleText completeText;
    [Designer] int coinsForStory;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundFound;
    [Designer] Audio soundPlaced, soundComplete;

    /// With the last piece.
    [Designer] Celebration celebration;

    PuzzleChapterData? chapter;
    Tween flight;

    public override Task Initialize()
    {
        chapter = puzzleContainer.PreviewChapterData;
        if (chapter == null) return Task.CompletedTask;
        picture.Show(chapter);
        picture.ImageOf(chapter.UnitCurrentIndex).Transform.LocalScale = Vector3.Zero;
        title.Variable = chapter.TextName;
        if (chapter.IsComplete) textPurpose.Variable = completeText;
        textPurpose.UpdateArgs($"{chapter.PiecesFound}", $"{chapter.listPuzzleUnitData.Length}", $"{coinsForStory}");
        return Task.CompletedTask;
    }

    /// It grows in the middle, over the others, and flies from there.
    public void PlaceNewPiece()
    {
        if (chapter == null) return;
        var piece = (UIRect)picture.ImageOf(chapter.UnitCurrentIndex).Transform;
        var place = piece.AnchoredPosition;
        piece.AnchoredPosition = Vector2.Zero;
        piece.SetAsLastSibling();
        sfxPlayEvent.Play(soundFound);
        flight = Sequence.Create()
            .Chain(Tween.Scale(piece, SizeWhenFound, (SecondsToGrow, Ease.OutBack)))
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
        yield return Wait.Seconds(SecondsToGrow + SecondsToFly + SecondsToSee);
        yield return Wait.Until(() => PopupContainer.Of(Transform) is { IsInTransition: false });
        CloseByPlayer();
    }

    protected override void OnDestroyed() => flight.Stop();
}
