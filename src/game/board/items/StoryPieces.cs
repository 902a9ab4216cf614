namespace Lavafall;

/// How a piece of the picture story that was won on the board comes to the popup that shows it.
static class StoryPieces
{
    internal static void Preview(this PuzzleContainer story, PuzzleUnitData piece, EngineObject finder)
    {
        var chapter = story.CurrentChapterData;
        var index = Array.IndexOf(chapter.listPuzzleUnitData, piece);
        if (index < 0)
        {
            Log.Warning($"{piece.Name} is no piece of {chapter.Name}, the chapter that is open now; it won't be shown.", finder);
            return;
        }
        story.PreviewChapterData = chapter;
        chapter.UnitCurrentIndex = index;
    }
}
