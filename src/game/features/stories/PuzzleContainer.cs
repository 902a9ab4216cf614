using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// The picture stories whose pieces lie in the chests of some levels.
public class PuzzleContainer : DataAsset
{
    [Designer] public readonly PuzzleChapterData[] listPuzzleChapterData;

    /// The chapter whose newly won piece is shown next.
    public PuzzleChapterData? PreviewChapterData { get; set; }

    public int CurrentChapterIndex => Math.Max(Array.FindIndex(listPuzzleChapterData, chapter => chapter.IsOpen), 0);
    public PuzzleChapterData CurrentChapterData => listPuzzleChapterData[CurrentChapterIndex];

    public PuzzleChapterData? CurrentChapterDataClaimReward =>
        Array.Find(listPuzzleChapterData, chapter => chapter.IsComplete && !chapter.IsGetReward);

    public bool IsFull => !Array.Exists(listPuzzleChapterData, chapter => chapter.IsOpen);
    public PuzzleUnitData UnitPrepareUnlockData => CurrentChapterData.UnitPrepareUnlockData;
}
