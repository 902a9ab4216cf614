/*
 * Fills a popup with the picture and name of the story in PreviewChapterData, which has to be set
 * before the push; without a story, Initialize leaves both untouched.
 */
namespace Orvane.UI;

/// A complete story picture, as large as the screen allows.
public class PuzzlePreviewPopup : Popup<PuzzlePreviewView>;

public class PuzzlePreviewView : View
{
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] StoryPicture picture;
    [Designer] LocaleTextComponent title;

    public Action? actionClose { set => ActionClose = value; }

    public override Task Initialize()
    {
        if (puzzleContainer.PreviewChapterData is not { } chapter) return Task.CompletedTask;
        picture.Show(chapter);
        title.Variable = chapter.TextName;
        return Task.CompletedTask;
    }
}
