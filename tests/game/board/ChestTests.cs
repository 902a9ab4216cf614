/*
 * Puts chests on a test board and checks which piece of the story or how much gold they hold. A
 * chest is filled in the frame after it is put and tells its content through two shared assets,
 * the bonus and the flag for a piece. So a test first brings the story into the wanted state, then
 * puts the chest, runs a frame and collects it. The runner makes a new instance for each test, and
 * with it a new board.
 */
namespace Lavafall.Game.Tests;

public sealed class ChestTests : IDisposable
{
    readonly TestBoard board = new();

    static PuzzleContainer Story => Content.Asset<PuzzleContainer>("puzzles");
    static int Bonus => Content.Asset<IntVariable>("coin_bonus_win").Value;
    static bool HasPiece => Content.Asset<BoolVariable>("is_chest_puzzle_in_level").Value;

    public void Dispose() => board.Dispose();

    [Fact]
    public void A_chest_holds_a_piece_that_is_still_missing()
    {
        var chapter = Story.CurrentChapterData;
        // Pieces 0 to 7 are there, so the chest has to choose the one with index 8.
        for (var i = 0; i < 8; i++) chapter.listPuzzleUnitData[i].IsUnlock = true;
        var chest = board.Put<ChestPuzzleItem>("chest");
        board.Driver.RunFrame();
        Assert.Equal((true, 0), (HasPiece, Bonus));
        chest.Collect();
        Assert.Equal((chapter, 8), (Story.PreviewChapterData, chapter.UnitCurrentIndex));
        board.Driver.Run(2);
        Assert.True(board.Driver.Find("piece").ActiveSelf);
        // The flag is shared by the whole level, so a chest that goes has to take it back.
        chest.SceneObject.DestroyNow();
        Assert.False(HasPiece);
    }

    [Fact]
    public void It_holds_more_gold_when_the_story_is_complete()
    {
        Complete(Story.listPuzzleChapterData);
        var chest = board.Put<ChestPuzzleItem>("chest");
        board.Driver.RunFrame();
        chest.Collect();
        board.Driver.Run(2);
        Assert.Equal((false, 200), (HasPiece, Bonus));
        Assert.Null(Story.PreviewChapterData);
        Assert.False(chest.Transform.Find("piece")!.SceneObject.ActiveSelf);
    }

    [Fact]
    public void The_last_piece_lies_in_a_chest_of_its_own_and_brings_what_was_missed()
    {
        var story = Story.listPuzzleChapterData[^1];
        Complete(Story.listPuzzleChapterData[..^1]);
        Assert.False(Story.IsFull);
        // Pieces 0 and 4 are missing. In the ordinary order 0 would come next, but this chest
        // holds 4, and keeping it unlocks 0 as well.
        for (var i = 1; i < 9; i++) story.listPuzzleUnitData[i].IsUnlock = i != 4;
        Assert.Equal(story.listPuzzleUnitData[0], Story.UnitPrepareUnlockData);
        var chest = board.Put<ChestPuzzleItem>("last_chest");
        board.Driver.RunFrame();
        chest.Collect();
        Assert.Equal((story, 4), (Story.PreviewChapterData, story.UnitCurrentIndex));
        Story.KeepWonPiece();
        Assert.True(story.IsComplete && Story.IsFull);
    }

    [Fact]
    public void Without_its_last_piece_a_story_stays_open_but_ordinary_chests_hold_gold()
    {
        Complete(Story.listPuzzleChapterData);
        // Only the piece with index 4 of the last chapter is missing. The chapter stays the
        // current one, yet an ordinary chest gives the 200 coins of a complete story.
        Story.listPuzzleChapterData[^1].listPuzzleUnitData[4].IsUnlock = false;
        board.Put<ChestPuzzleItem>("chest");
        board.Driver.RunFrame();
        Assert.Equal((false, 200), (HasPiece, Bonus));
        Assert.Equal(Story.listPuzzleChapterData[^1], Story.CurrentChapterData);
    }

    /// Somebody has finished the chapter since the chest was filled.
    [Fact]
    public void A_piece_of_another_chapter_leaves_the_story_as_it_was()
    {
        var chest = board.Put<ChestPuzzleItem>("chest");
        board.Driver.RunFrame();
        Complete([Story.CurrentChapterData]);
        // The current chapter is now the next one. Its index gets a value that the chest would
        // change if it still offered its piece.
        Story.CurrentChapterData.UnitCurrentIndex = 3;
        chest.Collect();
        Assert.Equal((null, 3), (Story.PreviewChapterData, Story.CurrentChapterData.UnitCurrentIndex));
    }

    [Fact]
    public void A_blast_leaves_boards_and_coins_of_it()
    {
        TestGame.Build(new(0, -0.5f), new(20, 1));
        var chest = board.Put<ChestPuzzleItem>("chest");
        board.Driver.RunFrame();
        ((IBomber)chest).Explode(board.Put("stone", -1, 0));
        board.Driver.Run(5);
        Assert.Equal((false, 1), (chest.SceneObject.ActiveSelf, board.Losses));
        // The top of the floor is at 0: the pieces have come to rest on it and have not fallen
        // through.
        Assert.All(board.Driver.Find<Rubble>().SceneObject.GetComponentsInChildren<RigidBody>(), static piece => Assert.InRange(piece.Transform.Position.Y, -0.1f, 1));
    }

    [Fact]
    public void A_stone_on_its_lid_does_not_lie_in_the_gold()
    {
        TestGame.Build(new(0, -0.5f), new(20, 1));
        var chest = board.Put<ChestPuzzleItem>("chest");
        var stone = board.Put("stone", 0, 1.8f);
        board.Driver.Run(1);
        // The lid carries the stone above 1.2; once the chest is collected, it sinks below 1.
        Assert.InRange(stone.Transform.Position.Y, 1.2f, 2);
        chest.Collect();
        board.Driver.Run(0.5f);
        Assert.InRange(stone.Transform.Position.Y, 0, 1);
    }

    [Fact]
    public void A_group_of_strong_treasures_is_lost_with_its_last()
    {
        Target[] group = [Strong(), Strong(), Strong()];
        board.Driver.RunFrame();
        group[0].BallOutSide();
        // The same treasure is reported twice and must count once: after three calls only two of
        // the three are lost.
        group[0].BallOutSide();
        group[1].BallOutSide();
        Assert.Equal(0, board.Losses);
        group[2].BallOutSide();
        Assert.True(board.Losses > 0);

        Target Strong() => board.Put<ItemStrengthTarget>("strong_treasure");
    }

    static void Complete(PuzzleChapterData[] chapters)
    {
        foreach (var chapter in chapters)
            foreach (var piece in chapter.listPuzzleUnitData) piece.IsUnlock = true;
    }
}
