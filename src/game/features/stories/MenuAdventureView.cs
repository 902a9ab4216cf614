/*
 * Shows one picture story at a time and animates the walk to its neighbour. WalkTo fills the spare
 * panel and sets isMovement; Tick then shifts transformMove until it reaches its target, and
 * Arrive swaps the two panels and looks for a reward to hand out. Setup has to run first, as it
 * chooses the panels and the story to begin with. Positions are counted from startPageDataIndex,
 * which stays the same during walks.
 */
namespace Orvane.SceneFlow;

/// The page of the picture stories. The king walks from one to the next while they pass by behind him; two panels take
/// turns to show them.
public class MenuAdventureView : MenuSwapView
{
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] MenuAdventureChapterPage page1, page2;
    [Designer] UIRect transformMove;
    [Designer] Button nextChapterButton, prevChapterButton;
    [Designer] SkeletalGraphic skeKing;
    [Designer] string animMove = "walk", animIdle = "idle";
    [Designer] string popupPuzzlePreview;
    [Designer] WinRewardPopup reward;
    [Designer] StringVariable chestRewardSource;
    [Designer] ScriptableEventAudioHandle eventPauseMusic, eventResumeMusic;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundPuzzleReveal;

    /// Units a second.
    [Designer] float speedMove = 200;

    /// From one story to the next.
    [Designer] int sizeBgX = 1267;

    /// For a complete story.
    [Designer] int coinsForStory;

    MenuAdventureChapterPage pageCurrent, pageNext;
    int currentPageDataIndex, nextPageDataIndex, startPageDataIndex;
    bool isMovement;
    /// <summary>
    /// The level of the next chest with a piece. Null means not looked up yet, 0 that there is
    /// none; Show looks it up once and keeps the answer, as the search goes through the levels.
    /// </summary>
    int? nextChest;

    PuzzleChapterData[] Chapters => puzzleContainer.listPuzzleChapterData;

    public override void Setup()
    {
        nextChapterButton.OnClick.Add(NextChapter);
        prevChapterButton.OnClick.Add(PrevChapter);
        ShowCurrentChapter();
    }

    /// Whoever has left while he looked at a locked story comes back to the open one.
    protected override void OnEnabled()
    {
        // pageCurrent is null until Setup has run, and there is nothing to bring back before that.
        // A walk under way is left to finish.
        if (pageCurrent != null && !isMovement && !Chapters[currentPageDataIndex].IsUnlock) ShowCurrentChapter();
    }

    void ShowCurrentChapter()
    {
        puzzleContainer.OpenNextChapters();
        // A complete story whose reward is still unclaimed comes before the first open one, so
        // that CheckReward below can offer it at once.
        var won = puzzleContainer.CurrentChapterDataClaimReward;
        currentPageDataIndex = nextPageDataIndex = startPageDataIndex =
            won != null ? Array.IndexOf(Chapters, won) : puzzleContainer.CurrentChapterIndex;
        (pageCurrent, pageNext) = (page1, page2);
        transformMove.SetAnchoredPositionX(0);
        ((UIRect)pageCurrent.Transform).SetAnchoredPositionX(0);
        pageCurrent.SceneObject.SetActive(true);
        pageNext.SceneObject.SetActive(false);
        ShowChapters();
        CheckReward();
    }

    public override void SetupWhenComplete()
    {
        puzzleContainer.OpenNextChapters();
        if (!isMovement) ShowChapters();
    }

    public void NextChapter() => WalkTo(currentPageDataIndex + 1);
    public void PrevChapter() => WalkTo(currentPageDataIndex - 1);

    /// <summary>
    /// Ignores a call during a walk or past either end, but a locked story may be visited.
    /// isMovement and the index are set before ShowChapters, which fills the second panel only
    /// during a walk.
    /// </summary>
    void WalkTo(int index)
    {
        if (isMovement || index < 0 || index >= Chapters.Length) return;
        isMovement = true;
        nextPageDataIndex = index;
        // With start 2, story 3 is placed at 1267 * (3 - 2) = 1267, while Tick moves towards (2 -
        // 3) * 1267 = -1267. The two cancel out on arrival.
        pageNext.SceneObject.SetActive(true);
        ((UIRect)pageNext.Transform).SetAnchoredPositionX(sizeBgX * (index - startPageDataIndex));
        ShowChapters();
        TurnKing(toTheRight: index > currentPageDataIndex);
        skeKing.AnimationState!.SetAnimation(0, animMove, true);
    }

    protected override void Tick()
    {
        if (!isMovement) return;
        var (x, target) = (transformMove.AnchoredPosition.X, (startPageDataIndex - nextPageDataIndex) * sizeBgX);
        var step = speedMove * Time.FixedDelta;
        // Min and Max stop the last step exactly at the target, which the comparison for equality
        // below relies on.
        transformMove.SetAnchoredPositionX(x < target ? Math.Min(x + step, target) : Math.Max(x - step, target));
        if (transformMove.AnchoredPosition.X == target) Arrive();
    }

    void Arrive()
    {
        isMovement = false;
        (pageCurrent, pageNext) = (pageNext, pageCurrent);
        currentPageDataIndex = nextPageDataIndex;
        TurnKing(toTheRight: true);
        skeKing.AnimationState!.SetAnimation(0, animIdle, true);
        UpdateButtons();
        CheckReward();
    }

    void TurnKing(bool toTheRight)
    {
        var scale = skeKing.Transform.LocalScale;
        // The absolute value makes repeated calls harmless: a scale of -0.5 turned to the right
        // gives 0.5, and stays so.
        skeKing.Transform.LocalScale = scale with { X = MathF.Abs(scale.X) * (toTheRight ? 1 : -1) };
    }

    void ShowChapters()
    {
        Show(pageCurrent, currentPageDataIndex);
        if (isMovement) Show(pageNext, nextPageDataIndex);
        UpdateButtons();
    }

    /// <summary>
    /// The first story has none before it and gets itself.
    /// </summary>
    void Show(MenuAdventureChapterPage page, int index) =>
        page.Setup(Chapters[index], Chapters[Math.Max(index - 1, 0)], index, nextChest ??= puzzleContainer.NextPiece()?.Level ?? 0, PreviewAdventure);

    void UpdateButtons()
    {
        nextChapterButton.Interactable = prevChapterButton.Interactable = !isMovement;
        nextChapterButton.SceneObject.SetActive(currentPageDataIndex < Chapters.Length - 1);
        prevChapterButton.SceneObject.SetActive(currentPageDataIndex > 0);
    }

    void CheckReward()
    {
        if (Chapters[currentPageDataIndex] is { IsComplete: true, IsGetReward: false } won) ShowAdventureReward(won);
    }

    public void ShowAdventureReward(PuzzleChapterData data)
    {
        reward.SceneObject.SetActive(true);
        // The story is marked as rewarded only in the callback; until then CheckReward would offer
        // it again.
        reward.Init(coinsForStory, ShowChapters, () => data.IsGetReward = true);
        chestRewardSource.Value = $"adventure_chapter_{Array.IndexOf(Chapters, data) + 1}";
    }

    public void PreviewAdventure(PuzzleChapterData data)
    {
        // Set before the push, because PuzzlePreviewView reads it in Initialize. The music pauses
        // only after a push that succeeded, since actionClose is what resumes it.
        puzzleContainer.PreviewChapterData = data;
        if (!PopupContainer.Main.TryPush<PuzzlePreviewPopup>(popupPuzzlePreview,
                popup => popup.View.actionClose = () => eventResumeMusic.Raise(AudioHandle.invalid))) return;
        eventPauseMusic.Raise(AudioHandle.invalid);
        sfxPlayEvent.Play(soundPuzzleReveal);
    }
}
