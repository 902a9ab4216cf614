namespace Lavafall;

/// How a piece of the picture story that was won on the board comes to the popup that shows it.
static class StoryPieces
{
    internal static void Preview(this PuzzleContainer story, PuzzleUnitData piece, EngineComponent finder)
    {
        var chapter = piece.IsUnlock ? null : story.ChapterOf(piece);
        if (chapter == null)
        {
            Log.Warning($"{piece.Name} has been found meanwhile, or belongs to no story; it won't be shown.", finder);
            return;
        }
        (story.PreviewChapterData, story.FoundAt) = (chapter, finder.Transform.Position2D);
        chapter.UnitCurrentIndex = Array.IndexOf(chapter.listPuzzleUnitData, piece);
    }
}
