/*
 * Checks when the card under "tips" is shown: with a level's own tip, or with the question that a
 * loss has left for the next try. The losses are real ones, played from the LevelProof, and Replay
 * then starts the try in which the card may appear.
 */
namespace Lavafall.Game.Tests.Levels;

public sealed class TipTests
{
    /// The fourth level has a tip.
    [Theory]
    [InlineData(4, LevelMode.Normal, true), InlineData(4, LevelMode.Superman, true)]
    [InlineData(4, LevelMode.ChessTower, false), InlineData(5, LevelMode.Normal, false)]
    public void A_tip_comes_with_its_level_in_the_modes_that_have_tips(int level, LevelMode mode, bool isShown)
    {
        using var game = new TestGame(level);
        // The game has already started in its own mode, so the level is replayed for the new mode
        // to take effect.
        Content.Asset<IntVariable>("level_mode").Value = (int)mode;
        TestGame.Raise("replay_level");
        game.Driver.Run(2);
        Assert.Equal(isShown, game.Driver.Find("tips").Transform.Find("card")!.SceneObject.ActiveSelf);
    }

    /// In 7 a pit reaches down to where it would lie, and in 47 a bar shows how much is done.
    [Theory]
    [InlineData(53, true), InlineData(7, false), InlineData(47, false)]
    public void The_question_of_a_loss_lies_below_the_board_while_one_tries_again(int level, bool hasRoom)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        Assert.Equal(ELevelState.LEVEL_LOSE, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Lose)));
        // The question is the last line of the loss message. It is read before the replay, while
        // the round still holds this loss.
        var question = Content.Asset<Round>("round").Loss.Message!.Text.Value!.Split('\n')[^1];

        driver.Game.AsGame(driver.Find<GameplayController>().Replay);
        driver.Run(6);

        var card = driver.Find("tips").Transform.Find("card")!;
        // In 53 there is room and the card must repeat the question word for word; in 7 and 47 it
        // must stay hidden.
        Assert.Equal(hasRoom, card.SceneObject.ActiveSelf);
        if (hasRoom) Assert.Equal(question, card.Find("text")!.SceneObject.GetComponent<Text>()!.Value);
    }

    /// There is no fire on the second board of 49.
    [Fact]
    public void The_question_goes_with_the_board_that_it_is_about()
    {
        using var game = new TestGame(49);
        var driver = game.Driver;
        Assert.Equal(ELevelState.LEVEL_LOSE, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Lose)));
        driver.Game.AsGame(driver.Find<GameplayController>().Replay);
        driver.Run(6);
        var card = driver.Find("tips").Transform.Find("card")!.SceneObject;
        Assert.True(card.ActiveSelf);

        // Leads on to the second board without a new try, so the card has to go by itself.
        driver.Game.AsGame(driver.Find<ChooseLevel4Controller>().HideFlashlightPinMapAndNextStep);
        driver.Run(1);
        Assert.False(card.ActiveSelf);
    }
}
