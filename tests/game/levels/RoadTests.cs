/*
 * Plays levels in which the king walks from board to board and the camera follows him. Some tests
 * use small boards written here as JSON, others the sample road or the game's own levels, solved
 * by the steps of their LevelProof. They check when he sets off, what a tap does while the camera
 * is still showing the road, and where a replay begins. Game time moves only when the driver runs,
 * so the pauses between taps decide what each test sees.
 */
using System.Linq;
using System.Text.RegularExpressions;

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
        // Nobody pulls anything here, so the loss must come from the storm alone.
        Assert.Equal(ELevelState.LEVEL_LOSE, ProofRound.Play(game.Driver, () => Task.CompletedTask));
    }

    /// His fence is out while he is still down in his shaft. Whether somebody waits for him upstairs changes nothing.
    [Theory, InlineData(false), InlineData(true)]
    public void The_king_sets_off_when_a_slider_has_freed_his_way(bool isOgreThere)
    {
        // The king stands at the bottom of a shaft, below the floor at height 0 that leads right
        // to the next board. The ogre is always in the board and only switched on or off, so both
        // cases share the same layout.
        using var game = new TestGame(level: 12, board: $$"""
            { "use": "open_level", "children": {
              "eye": {}, "walls": { "use": "walls", "Walls": { "lines": [[[-4.6, -6.4], [-4.6, 4.8], [14, 4.8], [14, 0], [-1.5, 0], [-1.5, -6.4], [-4.6, -6.4]]] } },
              "king": { "use": "road_king", "at": [-2.9, -4.95] },
              "lift": { "use": "slider_pin", "at": [-3.2, -2.1], "PinMove": { "isBottom": true, "speed": 2.5 },
                "children": { "track": { "SpriteRenderer": { "size": [0.7, 7.3] } } } },
              "upstairs": { "use": "road_board", "PhaseLevelController": { "isStartPhase": true, "targetCamStart": "eye", "kingCharacter": "king",
                "pinKeyMovePlayers": "fence", "eventCompletedPhase": "next:PhaseLevelController.Register" } },
              "fence": { "use": "key_pin", "at": [-1.5, 3.2], "turn": -90, "PinLength": { "length": 3.2 } },
              "next": { "use": "road_board", "at": [10, 0], "PhaseLevelController": { "kingCharacter": "king", "pinKeyMovePlayers": "nextFence" } },
              "nextFence": { "use": "key_pin", "at": [10, 2.4], "turn": -90, "PinLength": { "length": 4.8 } },
              "ogre": { "use": "ogre", "active": {{(isOgreThere ? "true" : "false")}}, "at": [4, 0.25], "scale": [-1, 1] } } }
            """);
        var player = game.Driver;
        var king = player.Find<KingCharacter>();
        player.Run(2);
        player.Tap(player.Find("fence"));
        player.Run(3);
        // Measured after the fence has been out for three seconds, but before the slider moves.
        var start = king.Transform.Position.X;
        player.Tap(player.Find("slide"));
        player.Run(8);
        Assert.Equal(isOgreThere, king.State == ECharacterState.LOSE);
        // The shaft is only 3.1 wide, so five further to the right can't be reached inside it.
        if (!isOgreThere) Assert.True(king.Transform.Position.X > start + 5, $"He is at {king.Transform.Position.X}.");
    }

    /// Nothing else is left to do on the last board, and everybody is dead.
    [Fact]
    public void The_king_goes_on_when_a_slider_behind_the_last_fence_has_freed_his_way()
    {
        // A single flat room without a next board: the fence at -1 and then the curtain at 2 bar
        // the way.
        using var game = new TestGame(level: 12, board: """
            { "use": "open_level", "children": {
              "eye": {}, "walls": { "use": "walls", "Walls": { "lines": [[[-4, -5], [-4, 0], [14, 0], [14, -5], [-4, -5]]] } },
              "king": { "use": "road_king", "at": [-3, -4.75] },
              "only": { "use": "road_board", "PhaseLevelController": { "isStartPhase": true, "targetCamStart": "eye", "kingCharacter": "king",
                "pinKeyMovePlayers": "fence" } },
              "fence": { "use": "key_pin", "at": [-1, -2.5], "turn": -90, "PinLength": { "length": 5 } },
              "curtain": { "use": "drawer_pin", "at": [2, -2], "PinMove": { "isBottom": true, "speed": 6 },
                "children": { "track": { "SpriteRenderer": { "size": [0.7, 6] } } } } } }
            """);
        var (player, king) = (game.Driver, game.Driver.Find<KingCharacter>());
        player.Run(2);
        player.Tap(player.Find("fence"));
        player.Run(5);
        // He has passed the fence and waits before the curtain, so the later walk is owed to the
        // slider alone.
        Assert.InRange(king.Transform.Position.X, -1, 2);
        player.Tap(player.Find("slide"));
        player.Run(5);
        Assert.True(king.Transform.Position.X > 4, $"He is at {king.Transform.Position.X}.");
    }

    [Fact]
    public void A_tap_ends_the_first_look_at_a_road_and_pulls_nothing()
    {
        using var game = new TestGame(level: 140);
        var driver = game.Driver;
        driver.Run(0.5f);
        // This tap only ends the look: the camera must stand at the eye soon after, with the pin
        // unmoved. The next tap, on another pin, does pull.
        driver.Tap(driver.Find("lavaPin"));          // in sight by now
        driver.Run(0.3f);
        Assert.Equal(driver.Find("eye").Transform.Position.X, Camera.Main!.Transform.Position.X, 0.01f);
        Assert.False(driver.Find("lavaPin").GetComponent<PinNormal>()!.IsMove);
        driver.Tap(driver.Find("hailPin"));
        driver.Run(0.5f);
        Assert.True(driver.Find("hailPin").GetComponent<PinNormal>()!.IsMove);
    }

    [Fact]
    public void Who_taps_while_the_eye_flies_along_a_road_gets_there_at_once_and_cuts_no_rope_on_the_way()
    {
        using var game = new TestGame(level: 200);
        var player = game.Driver;
        // The eye is still in flight at 2.6 seconds. The first tap on the rope only brings it to
        // its goal, and the second one cuts.
        player.Run(2.6f);
        var rope = player.Find("weightRope");
        player.Tap(rope);
        player.Run(0.3f);
        Assert.True(rope.GetComponent<Rope>()!.CanBeCut);
        player.Tap(rope);
        Assert.False(rope.GetComponent<Rope>()!.CanBeCut);
    }

    [Fact]
    public void A_tap_counts_as_soon_as_the_eye_seems_to_rest()
    {
        using var game = new TestGame(level: 200);
        var player = game.Driver;
        // The same level as above, only 0.4 seconds later: now the very first tap has to pull the
        // pin.
        player.Run(3);
        player.Tap(player.Find("firstBar"));
        player.Run(0.1f);
        Assert.True(player.Find("firstBar").GetComponent<PinNormal>()!.IsMove);
    }

    /// In a wide window it is in sight. He can't begin behind it, where nobody could win.
    [Fact]
    public void Who_has_pulled_a_later_fence_too_early_can_still_win_at_the_next_try()
    {
        using var game = new TestGame(level: 120);
        var driver = game.Driver;
        driver.Run(4);
        // The pin of a later board goes first, then the steps of the first board, which are those
        // that name no board.
        driver.Tap(driver.Find("lowBar"));
        var firstTry = Task.CompletedTask;
        driver.Game.AsGame(() => firstTry = ProofPlayer.Play([.. driver.Find<LevelProof>().Win.TakeWhile(step => step.Board == null)]));
        driver.RunUntil(() => firstTry.IsCompleted, "the first board is solved", 60);
        driver.Run(15);
        driver.Game.AsGame(driver.Find<GameplayController>().Replay);
        driver.Run(3);
        // The solution is played from its very first step, not from a later board, so the replay
        // must leave all of it playable.
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver, () => ProofPlayer.Play(driver.Find<LevelProof>().Win)));
    }

    /// All boards of the game to which a king comes along a road.
    public static TheoryData<int, string> LaterBoards
    {
        get
        {
            // Only levels whose text has a RoadCheckpoint count. Several steps may name the same
            // board, so Distinct gives one case for each: a file level_120 with "second" named
            // three times adds just (120, "second").
            var found = new TheoryData<int, string>();
            foreach (var file in Directory.GetFiles(Path.Combine(Checkout.Content, "levels"), "level_*.json"))
                if (File.ReadAllText(file) is var level && level.Contains("\"RoadCheckpoint\""))
                    foreach (var board in Regex.Matches(level, "\"board\": \"(\\w+)\"").Select(static one => one.Groups[1].Value).Distinct())
                        found.Add(int.Parse(Path.GetFileNameWithoutExtension(file)["level_".Length..]), board);
            return found;
        }
    }

    /// Solved is solved, also when the second try ends there as well. He sees the board as when he came.
    [Theory, MemberData(nameof(LaterBoards))]
    public void Who_fails_at_a_later_board_begins_anew_there(int level, string board)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        // Find below needs one proof to be there, so wait until the scene holds exactly one.
        driver.RunUntil(() => driver.Game.Scenes.FindAll<LevelProof>().Count() == 1, "the road is there", 60);
        var firstTry = Task.CompletedTask;
        driver.Game.AsGame(() => firstTry = ProofPlayer.Play([.. driver.Find<LevelProof>().Win.TakeWhile(step => step.Board?.Name != board)]));
        // The last pull doesn't bring the king there yet; he still has to walk. Replaying before
        // his arrival would test the earlier board.
        driver.RunUntil(() => firstTry.IsCompleted && driver.Find(board).GetComponent<PhaseLevelController>()!.IsKingHere, "the king comes to that board", 120);
        driver.Run(4);
        // Taken after four more seconds, as the view that both replays have to restore to within
        // 0.1.
        var view = Camera.Main!.Transform.Position.X;
        for (var again = 0; again < 2; again++)
        {
            driver.Game.AsGame(driver.Find<GameplayController>().Replay);
            driver.Run(3);
        }
        Assert.Equal(view, Camera.Main!.Transform.Position.X, 0.1f);
        // Skips just the steps that the first try took, so a replay that began at an earlier board
        // would lack the moves to get on.
        Assert.Equal(ELevelState.LEVEL_WIN, ProofRound.Play(driver,
            () => ProofPlayer.Play([.. driver.Find<LevelProof>().Win.SkipWhile(step => step.Board?.Name != board)])));
    }
}
