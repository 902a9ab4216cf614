/*
 * Checks when a board is given up because nothing left on it can win, which reason and object the
 * loss names, and when the king shows that he has seen it. Board writes a level as JSON around a
 * king, an ogre and a pin; the tests add further things and the rules under "DeadEnd". Pull then
 * taps a pin, and the tests follow the state of LevelRoot, the "round" asset and the king's
 * animation. The loss comes some seconds after a pull, so the waiting times are part of what is
 * checked.
 */
namespace Lavafall.Game.Tests.Levels;

public sealed class DeadEndTests
{
    /// For these boards. Any number without a story does.
    const int Level = 12;

    /// The king, and an ogre who is safe behind his wall.
    static string Board(string things, string deadEnd = "") => $$"""
        { "use": "level", "DeadEnd": { {{deadEnd}} }, "children": {
          "walls": { "use": "walls", "Walls": { "lines": [[[-4, -6], [-4, 6], [4, 6], [4, -6], [-4, -6]], [[0, -6], [0, -2]]] } },
          "king": { "use": "king", "at": [-2, -5.75] }, "ogre": { "use": "ogre", "at": [2, -5.75], "scale": [-1, 1] },
          "pin": { "use": "pin", "at": [0, 1], "PinLength": { "length": 8 } }, {{things}} } }
        """;

    /// <summary>
    /// The weight hangs at x -2, right above the king, and the rock in the next constant lies there
    /// too. With either of them the board must not be lost, although its only pin has been pulled.
    /// </summary>
    const string Rope = """ "rope": { "use": "rope", "at": [-2, 5.8], "RopeMaker": { "load": "weight" } }, "weight": { "use": "weight", "at": [-2, 2.3] } """;
    const string Rock = """ "stone": { "use": "rock_with_gem", "children": { "rock": { "at": [-2, 2] } } } """;

    /// Whether the king stands still or walks up and down.
    [Theory, InlineData("", false, true), InlineData("", true, true)]
    [InlineData(""" "other": { "use": "pin", "at": [0, 3] } """, false, false), InlineData(Rope, false, false), InlineData(Rock, false, false)]
    public void A_board_on_which_nothing_can_come_any_more_is_lost(string left, bool isKingWalking, bool isLost)
    {
        using var game = new TestGame(Level, board: Board(left));
        var player = game.Driver;
        Pull(player, "pin");
        if (isKingWalking) TestGame.Raise("king_sets_off");
        // Pull has already waited one second, so the board is still in play three seconds after
        // the tap. The loss has to come within the eight seconds that follow.
        player.Run(2);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        player.Run(8);
        Assert.Equal(isLost ? ELevelState.LEVEL_LOSE : ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        // Without a loss the variable holds the word "null" as text, not a null reference.
        Assert.Equal(isLost ? "dead_end" : "null", Content.Asset<StringVariable>("type_lose_level").Value);
        if (!isLost) return;
        player.Run(4);
        Assert.StartsWith("The ogre is still there", player.Find<LossText>().GetComponent<Text>()!.Value,
            StringComparison.Ordinal);
    }

    /// At once where that is certain. Otherwise what wins may still be on its way, and nobody wonders while he wins.
    [Theory]
    [InlineData("", "", false)]
    [InlineData(""" "other": { "use": "pin", "at": [0, 3] } """, """ "lostCauses": [{ "only": ["other", "ogre"] }] """, false)]
    [InlineData(""" "other": { "use": "pin", "at": [0, 3] } """, """ "lostCauses": [{ "only": ["other", "ogre"] }], "secondsToBelieve": 0.7 """, true)]
    public void The_king_sees_that_all_is_lost_before_it_is(string left, string deadEnd, bool isAtOnce)
    {
        using var game = new TestGame(Level, board: Board(left, deadEnd));
        var player = game.Driver;
        var king = player.Find("king");
        Pull(player, "pin");
        // This is 1.5 seconds after the tap. The rule in the last two cases is the same, but only
        // the one with "secondsToBelieve" at 0.7 lets the king see it by now.
        player.Run(0.5f);
        Assert.Equal(isAtOnce, Wonders(king));
        player.RunUntil(() => Wonders(king), "he sees it", 3);
        // The king's question has to come before the loss, so the level must still be in play when
        // he shows it.
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
    }

    [Fact]
    public void He_sees_it_also_while_somebody_still_comes()
    {
        using var game = new TestGame(Level, board: Board(""" "other": { "use": "pin", "at": [0, 3] } """, """ "lostCauses": [{ "left": "ogre", "gone": "pin" }] """));
        var player = game.Driver;
        var (king, ogre) = (player.Find("king"), player.Find("ogre"));
        // As a kinematic body the ogre isn't moved by gravity or collisions, only by the steps
        // that the test gives him.
        ogre.Need<RigidBody>().Type = BodyType.Kinematic;
        Pull(player, "pin");
        player.RunUntil(() =>
        {
            // The condition moves the ogre a little each time it is asked, so somebody is on his
            // way during the whole wait. The rule about the pin has to be believed all the same.
            ogre.Transform.Position += new Vector3(0.05f, 0, 0);
            return Wonders(king);
        }, "he sees it", 5);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
    }

    static bool Wonders(SceneObject one) => one.GetComponentsInChildren<SkeletalAnimation>().Exists(static look => look.AnimationName == "question");

    /// Somebody who walks may be where the slider meets him the next time.
    [Theory, InlineData(false, true), InlineData(true, false)]
    public void A_slider_is_something_left_to_do_until_it_has_gone_through_nothing(bool isKingWalking, bool isLost)
    {
        using var game = new TestGame(Level, board: Board(""" "slider": { "use": "slider_pin", "at": [0, 3.5] } """));
        var player = game.Driver;
        Pull(player, "pin");
        if (isKingWalking) TestGame.Raise("king_sets_off");
        // Fifteen seconds without a loss show that an unused slider keeps the board open, even
        // with the pin gone.
        player.Run(15);
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
        player.RunUntil(() => player.Game.Scenes.FindObject("halo") != null, "the slider blinks", 2);
        player.Tap(player.Find("slide"));
        // Once the slider has been used without effect, a standing king has lost. A walking one
        // may still meet it on another try, so his board stays in play.
        player.Run(6);
        Assert.Equal(isLost ? ELevelState.LEVEL_LOSE : ELevelState.LEVEL_PLAY, player.Find<LevelRoot>().State);
    }

    /// In a hall so wide, he is long on new ground. At its other end he knows better.
    [Fact]
    public void A_slider_blinks_as_soon_as_the_king_has_found_no_way()
    {
        // The walls are 12 units apart here and 8 in Board, and nothing divides them. The king
        // therefore needs longer until he has seen both ends.
        using var game = new TestGame(Level, board: """
            { "use": "level", "children": {
              "walls": { "use": "walls", "Walls": { "lines": [[[-6, -6], [-6, 6], [6, 6], [6, -6], [-6, -6]]] } },
              "king": { "use": "king", "at": [-2, -5.75] }, "pin": { "use": "key_pin", "at": [0, 1] },
              "slider": { "use": "slider_pin", "at": [0, 3.5] } } }
            """);
        var player = game.Driver;
        Pull(player, "pin");
        player.RunUntil(() => player.Find<KingCharacterMovement>().Wonders, "he turns back at the second wall", 12);
        // The slider gets just one second from the moment the king wonders, so the hint has to
        // follow from that and not from a longer wait of its own.
        player.RunUntil(() => player.Game.Scenes.FindObject("halo") != null, "the slider blinks", 1);
    }

    /// Nobody has to kill his king to learn that he has lost. The popup shows what is in the way.
    [Theory]
    [InlineData(""" "lostCauses": [{ "only": ["other", "ogre"] }] """, "ogre")]
    [InlineData(""" "lostCauses": [{ "left": "ogre", "gone": "pin" }] """, "ogre")]
    [InlineData(""" "lostCauses": [{ "left": ["other", "chest"], "gone": "pin" }] """, "chest")]
    [InlineData(""" "lostCauses": [{ "left": "chest", "gone": "pin", "slider": "low" }] """, "chest")]
    [InlineData(""" "lostCauses": [{ "left": "chest", "gone": "pin", "slider": "high" }] """, null)]
    [InlineData(""" "lostCauses": [{ "left": "chest", "gone": ["pin", "other"] }] """, null)]
    public void A_board_is_lost_when_only_harm_is_left(string deadEnd, string? inTheWay)
    {
        // Sliders are put on the board only for rules that name one. The low one lies beneath the
        // chest at y 3.2 and the high one above it; the rule loses the board with the low one and
        // not with the high one.
        var sliders = deadEnd.Contains("slider") ? """
            "low": { "use": "slider_pin", "at": [2, -3] }, "high": { "use": "slider_pin", "at": [2, 4.5], "PinMove": { "isBottom": false } },
            """ : "";
        using var game = new TestGame(Level, board: Board($$"""
            {{sliders}} "other": { "use": "pin", "at": [0, 3], "PinLength": { "length": 8 } }, "chest": { "use": "chest", "at": [2.5, 3.2] }
            """, deadEnd));
        var (player, round) = (game.Driver, Content.Asset<Round>("round"));
        var thing = inTheWay == null ? null : player.Find(inTheWay);
        Pull(player, "pin");
        // That a loss stays away takes longer to show than that it comes: twelve seconds after the
        // tap instead of five.
        player.Run(inTheWay == null ? 11 : 4);
        Assert.Equal(inTheWay == null ? ELossReason.Unknown : ELossReason.OnlyHarm, round.Loss.Reason);
        // For an enemy the loss points at the object of its Center, for other things at the thing
        // itself. Where no loss is expected both sides are null.
        Assert.Same(thing?.GetComponent<Enemy>()?.Center.SceneObject ?? thing, round.Loss.At);
    }

    /// Who pulls on, though the board is lost, sees what that does before he is told.
    [Theory, InlineData(0.5f), InlineData(1.2f), InlineData(1.5f)]
    public void Each_pull_has_its_time_before_the_loss(float pause)
    {
        // The first rule fits what is left after "pin", the second what is left after "other" is
        // pulled too. So the board is lost after either pull, and the second one has to get time
        // of its own.
        using var game = new TestGame(Level, board: Board(
            """ "other": { "use": "pin", "at": [0, 3] }, "third": { "use": "pin", "at": [0, 5] } """,
            """ "lostCauses": [{ "only": ["other", "third", "ogre"] }, { "only": ["third", "ogre"] }] """));
        var (player, round) = (game.Driver, Content.Asset<Round>("round"));
        Pull(player, "pin");
        player.Run(pause);
        player.Tap(player.Find("other"));
        // With the longest pause this is 4.5 seconds after the first tap, yet the round must still
        // be open, because only two have passed since the second. Three more seconds bring the
        // loss.
        player.Run(2);
        Assert.True(round.IsOpen);
        player.Run(3);
        Assert.Equal(ELossReason.OnlyHarm, round.Loss.Reason);
    }

    [Fact]
    public void Who_pulls_on_after_what_he_needed_has_broken_is_told_all_the_same()
    {
        using var game = new TestGame(Level, board: Board("""
            "vase": {}, "second": { "use": "pin", "at": [0, 2.5] }, "third": { "use": "pin", "at": [0, 4] }, "last": { "use": "pin", "at": [0, 5.5] }
            """, """ "lostCauses": [{ "left": "ogre", "gone": "vase" }] """));
        var player = game.Driver;
        Pull(player, "pin");
        // Switching the object off stands for its breaking and makes the rule true, since it asks
        // for the ogre left and the vase gone.
        player.Game.AsGame(() => player.Find("vase").SetActive(false));
        foreach (var pin in new[] { "second", "third", "last" })
        {
            player.Run(1.2f);
            player.Tap(player.Find(pin));
        }
        // By now 4.5 seconds have passed since the vase went, but only 0.9 since the last pull.
        // Pulls that change nothing about the cause must not put the loss off again and again.
        player.Run(0.9f);
        Assert.Equal(ELossReason.OnlyHarm, Content.Asset<Round>("round").Loss.Reason);
    }

    /// He can't get past the wall between them.
    [Fact]
    public void Pins_of_a_board_that_the_king_cannot_reach_are_no_chance()
    {
        // A wall at x 5 parts the king at -3 from the second board at 12. "lastFence" is still
        // unpulled when "fence" is gone, but it must not count as a way to win.
        using var game = new TestGame(Level, board: """
            { "use": "open_level", "DeadEnd": {}, "children": {
              "eye": {}, "walls": { "use": "walls", "Walls": { "lines": [[[-4, -5], [-4, 0], [14, 0], [14, -5], [-4, -5]], [[5, -5], [5, 0]]] } },
              "king": { "use": "road_king", "at": [-3, -4.75] },
              "first": { "use": "road_board", "PhaseLevelController": { "isStartPhase": true, "targetCamStart": "eye", "kingCharacter": "king",
                "pinKeyMovePlayers": "fence", "eventCompletedPhase": "second:PhaseLevelController.Register" } },
              "fence": { "use": "key_pin", "at": [0, -2.5], "turn": -90, "PinLength": { "length": 5 } },
              "second": { "use": "road_board", "at": [12, 0], "PhaseLevelController": { "kingCharacter": "king", "pinKeyMovePlayers": "lastFence" } },
              "lastFence": { "use": "key_pin", "at": [12, -2.5], "turn": -90, "PinLength": { "length": 5 } } } }
            """);
        Pull(game.Driver, "fence");
        game.Driver.Run(15);
        Assert.Equal((ELevelState.LEVEL_LOSE, ELossReason.DeadEnd),
            (game.Driver.Find<LevelRoot>().State, Content.Asset<Round>("round").Loss.Reason));
    }

    /// <summary>
    /// The two seconds let the board get ready before the tap. The second after it belongs to each
    /// waiting time in the tests, so a change here shifts all their limits.
    /// </summary>
    static void Pull(GameDriver player, string pin)
    {
        player.Run(2);
        player.Tap(player.Find(pin));
        player.Run(1);
    }
}
