/*
 * Turns the piece that the container names as next into one prospect with its level, picture and
 * texts.
 */
namespace Orvane.SceneFlow;

/// The next piece of a picture story.
public class StoryPieceAhead : Prospects
{
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] Sprite picture;
    [Designer] LocaleText pieceText, storyText;

    public override IEnumerable<Prospect> Ahead
    {
        get
        {
            // Null does not match the pattern, so the sequence is then empty.
            if (puzzleContainer.NextPiece() is var (level, story))
                yield return new(level, picture, pieceText.Value!, storyText.Fill(story.TextName.Value!));
        }
    }
}
