using System.Linq;

namespace Lavafall.Game.Tests.Levels;

public sealed class RoadTests
{
    [Fact]
    public void The_king_walks_from_fence_to_fence_and_the_camera_goes_with_him()
    {
        using var game = new TestGame(scene: "samples/storm_road");
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(game.Driver, () => ProofPlayer.Play(game.Driver.Find<LevelProof>().Win)));
        Assert.InRange(Camera.Main!.Transform.Position.X, 13, 20);
    }

    [Fact]
    public void The_storm_kills_who_is_too_slow()
    {
        using var game = new TestGame(scene: "samples/storm_road");
        Assert.Equal(ELevelState.LEVEL_LOSE, ProofRound.Play(game.Driver, () => Task.CompletedTask));
    }

    /// His fence is out while he is still down in his shaft. Whether somebody waits for him upstairs changes nothing.
    [Theory, InlineData(false), InlineData(true)]
    public void The_king_sets_off_when_a_slider_has_freed_his_way(bool isOgreThere)
    {
        using var game = new TestGame(level: 130);
        var player = game.Driver;
        var king = player.Find<KingCharacter>();
        player.Run(2);
        if (!isOgreThere) player.Game.AsGame(() => player.Find("ogre").SetActive(false));
        player.Tap(player.Find("beam"));
        player.Run(3);
        var start = king.Transform.Position.X;
        player.Game.AsGame(() => player.Find("lift").GetComponentInChildren<PinMove>()!.Move(default));
        player.Run(8);
        Assert.Equal(isOgreThere, king.State == ECharacterState.LOSE);
        if (!isOgreThere) Assert.True(king.Transform.Position.X > start + 5, $"He is at {king.Transform.Position.X}.");
    }

    /// Solved is solved, also when the second try ends there as well. He sees the board as when he came.
    [Theory, InlineData(110, "tower"), InlineData(120, "feast"), InlineData(130, "moat"), InlineData(140, "house"), InlineData(150, "hall")]
    [InlineData(160, "shaft"), InlineData(170, "second"), InlineData(180, "second"), InlineData(190, "second"), InlineData(200, "second"), InlineData(200, "third")]
    public void Who_fails_at_a_later_board_begins_anew_there(int level, string board)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        var firstTry = Task.CompletedTask;
        driver.Game.AsGame(() => firstTry = ProofPlayer.Play([.. driver.Find<LevelProof>().Win.TakeWhile(step => step.Board?.Name != board)]));
        driver.RunUntil(() => firstTry.IsCompleted, "the boards before are solved", 120);
        driver.Run(15);
        var view = Camera.Main!.Transform.Position.X;
        for (var again = 0; again < 2; again++)
        {
            driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.Run(3);
        }
        Assert.Equal(view, Camera.Main!.Transform.Position.X, 0.1f);
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver,
            () => ProofPlayer.Play([.. driver.Find<LevelProof>().Win.SkipWhile(step => step.Board?.Name != board)])));
    }
}
