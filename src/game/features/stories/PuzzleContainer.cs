namespace Orvane.SceneFlow;

/// The picture stories whose pieces lie in the chests of some levels.
public class PuzzleContainer : DataAsset
{
    [Designer] public readonly PuzzleChapterData[] listPuzzleChapterData;
    [Designer] IntVariable levelCurrentIndex;

    /// The templates of levels, and of the chests in which pieces lie.
    [Designer] string level = "Level_{0}", chest = "chest", lastChest = "last_chest";

    /// The chapter whose newly won piece is shown next.
    public PuzzleChapterData? PreviewChapterData { get; set; }

    /// Where on the board that piece was.
    internal Vector2? FoundAt { get; set; }

    public int CurrentChapterIndex => Math.Max(Array.FindIndex(listPuzzleChapterData, chapter => chapter.IsOpen), 0);
    public PuzzleChapterData CurrentChapterData => listPuzzleChapterData[CurrentChapterIndex];

    internal PuzzleChapterData? ChapterOf(PuzzleUnitData piece) =>
        Array.Find(listPuzzleChapterData, chapter => Array.IndexOf(chapter.listPuzzleUnitData, piece) >= 0);

    public PuzzleChapterData? CurrentChapterDataClaimReward =>
        Array.Find(listPuzzleChapterData, chapter => chapter.IsComplete && !chapter.IsGetReward);

    /// Each story opens when the one before it is complete.
    public void OpenNextChapters()
    {
        for (var i = 1; i < listPuzzleChapterData.Length; i++)
            if (listPuzzleChapterData[i - 1].IsComplete && !listPuzzleChapterData[i].IsUnlock)
                listPuzzleChapterData[i].IsUnlock = true;
    }

    /// The piece that was won now belongs to the player, whatever happens next.
    public void KeepWonPiece()
    {
        if (PreviewChapterData is not { } chapter) return;
        OpenNextChapters();
        chapter.Find(chapter.listPuzzleUnitData[chapter.UnitCurrentIndex]);
    }

    /// Ordinary chests hold no more pieces.
    public bool IsFull => !Array.Exists(listPuzzleChapterData, chapter => chapter.IsToBeFound);
    public PuzzleUnitData UnitPrepareUnlockData => CurrentChapterData.UnitPrepareUnlockData;

    /// The number of the next level whose chest holds a piece, and the story that it belongs to; none when all such levels have
    /// been played.
    public (int Level, PuzzleChapterData Story)? NextPiece()
    {
        var ending = Array.Find(listPuzzleChapterData, chapter => chapter.LacksLastPiece);
        if (IsFull && ending == null) return null;
        for (var index = levelCurrentIndex.Value; ; index++)
        {
            var template = string.Format(level, index + 1);
            if (!Content.Has(template)) return null;
            if (!Content.IsMadeWith(template, IsFull ? lastChest : chest)) continue;
            var isEnding = ending != null && (IsFull || Content.IsMadeWith(template, lastChest));
            return (CommonUtil.LevelNumber(index), isEnding ? ending! : CurrentChapterData);
        }
    }
}
