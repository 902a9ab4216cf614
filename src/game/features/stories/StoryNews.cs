namespace Orvane.SceneFlow;

/// The player has found the last piece of a picture story: leads to its page, where its chest waits.
public class StoryNews : News
{
    [Designer] PuzzleContainer puzzleContainer;
    [Designer] Home home;

    protected override bool IsReady => puzzleContainer.CurrentChapterDataClaimReward is { IsTold: false } && home.IsOpen(Popup);

    public override void NoteTold() => puzzleContainer.CurrentChapterDataClaimReward!.IsTold = true;
}
