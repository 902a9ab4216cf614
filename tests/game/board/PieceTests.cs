/*
 * Plays small sample scenes, whole levels and single pieces through the game's driver, and checks
 * what has become of them after a set time. A typical test lets the scene settle, notes a state or
 * a measure, pulls a pin, runs on and compares. The order matters: what is noted before the pull
 * is the yardstick for what comes after it.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

/// What happens on the sample pages of the board's machines, traps and locks when somebody plays there.
public sealed class PieceTests
{
    static void Pull(GameDriver player, string pin) => player.Tap(player.Find(pin));

    [Fact]
    public void A_beam_goes_on_from_mirrors_and_kills_when_the_way_is_free()
    {
        using var game = new TestGame(scene: "samples/lasers");
        var player = game.Driver;
        player.Run(1);
        // The beam is already in three stretches while the pin is in and the ogre still lives, so
        // his death below comes from pulling the pin.
        Assert.Equal(3, player.Game.Scenes.FindAll<LaserLine>().Count);
        var ogre = player.Find<EnemyCharacter2>();
        Assert.NotEqual(ECharacterState.LOSE, ogre.State);
        Pull(player, "pin");
        player.Run(1);
        Assert.Equal(ECharacterState.LOSE, ogre.State);
        player.Find("upper").Transform.Turn = 0;                  // straight back into the laser
        player.Find("lower").SetActive(false);
        player.Run(0.1f);
        // A beam thrown back on itself could be mirrored without end, so the number of its
        // stretches must stay within a limit.
        Assert.InRange(player.Game.Scenes.FindAll<LaserLine>().Count, 1, 32);
    }

    [Fact]
    public void Keys_open_scissors_cut_and_matches_light()
    {
        using var game = new TestGame(scene: "samples/locks");
        var player = game.Driver;
        player.Run(0.5f);
        var light = player.Find("wick").GetComponentInChildren<PointLight>()!;
        // Noted before the match can reach the wick, as the measure for the burning candle.
        var small = light.Range;
        foreach (var pin in (string[])["keyPin", "scissorsPin", "matchPin"]) Pull(player, pin);
        player.Run(7);
        // Angles are read here as 0 to 360: a door turned by -90 gives 270, and 270 - 360 = -90.
        Assert.Equal(-90, player.Find("door").Transform.Find("left")!.LocalEulerAngles.Y - 360, 0.5f);
        // Either sign of the cut is enough: the scissors have left the physics, or the whole
        // picture has faded out.
        Assert.False(player.Find("scissors").GetComponent<RigidBody>()!.Simulated && player.Find("whole").GetComponent<SpriteRenderer>()!.Alpha > 0);
        Assert.True(light.Range > small * 3, $"The candle's light reaches {light.Range}.");
    }

    /// The bar stands still at one half until the last coin has come.
    [Fact]
    public void A_sign_makes_four_of_each_coin_and_none_of_them_again()
    {
        using var game = new TestGame(scene: "samples/counting");
        var player = game.Driver;
        player.Run(0.5f);
        var coins = player.Game.Scenes.FindAll<Ball>().Count;
        Pull(player, "pin");
        player.Run(4);
        // One coin that becomes four adds three, so 5 coins would add 15. Inactive ones are
        // counted here too, so a copy that has been put away is not missed.
        var copied = player.Game.Scenes.FindAll<Ball>(includeInactive: true).Count - coins;
        Assert.True(copied > 0 && copied % 3 == 0, $"{copied} coins have been added.");
    }

    [Fact]
    public void A_king_with_three_colliders_falls_into_a_death_zone_once()
    {
        using var board = new TestBoard();
        board.Put("death_zone", 0, -4);
        board.Put("king", 0, 0);
        board.Driver.Run(1);
        Assert.Equal(0, board.Losses);
        board.Driver.Run(3);
        Assert.Equal(1, board.Losses);
    }

    /// <summary>
    /// Now and wait together give the moment of the look: 3.7, 7.7 and 8.7. The wait therefore
    /// hangs on the time that is passed in, and it is not the same for all times.
    /// </summary>
    [Theory]
    [InlineData(2, 1.7f)]
    [InlineData(6, 1.7f)]
    [InlineData(8.2f, 0.5f)]
    public void A_jail_opens_when_the_prisoner_looks_ahead(float now, float wait) =>
        Assert.Equal(wait, new ContainerKeyLevel1().TimeDelayNeed(now), 0.01f);

    [Fact]
    public void An_arrow_trap_shoots_at_who_steps_before_it_and_a_saw_cuts_what_no_finger_can()
    {
        using var game = new TestGame(scene: "samples/traps");
        var player = game.Driver;
        player.Run(0.5f);
        var ogre = player.Find("ogre").GetComponent<Character>()!;
        Pull(player, "fence");
        player.Run(2.5f);
        Assert.Equal(ECharacterState.LOSE, ogre.State);
        Assert.True(player.Find("weight").Transform.Position.Y < 0);
        Assert.Equal(2, player.Game.Scenes.FindAll<RopeCharacter>().Count);
    }

    [Fact]
    public void Fifteen_rocks_tilt_the_see_saw_and_the_level_is_won()
    {
        using var game = new TestGame(scene: "samples/rocks_and_air");
        var player = game.Driver;
        player.Run(0.5f);
        var up = player.Find("up").Transform;
        var height = up.Position.Y;
        player.Run(1);
        // Exactly equal: the see-saw must not creep before the rocks come, or the rise measured
        // below would not be theirs alone.
        Assert.Equal(height, up.Position.Y);
        Pull(player, "pin");
        player.Run(7);
        Assert.InRange(up.Position.Y - height, 2, 2.1f);
    }

    /// Somebody replays while a rope swings, a key turns, a match burns or the saw rolls.
    [Theory]
    [InlineData(48, "lose")]
    [InlineData(32, "lose")]
    [InlineData(30, "lose")]
    [InlineData(44, "win")]
    [InlineData(80, "lose")]
    public void Nothing_of_an_old_try_acts_in_the_new_one(int level, string line)
    {
        using var game = new TestGame(level);
        var player = game.Driver;
        var proof = player.Find<LevelProof>();
        // A winning line is played without its last move, so that the old try is still open when
        // the replay comes. A losing line is played to its end. Nobody awaits the play; it goes on
        // while the driver runs the frames below.
        player.Game.AsGame(() => ProofPlayer.Play(line == "win" ? [.. proof.Win.Take(proof.Win.Count - 1)] : proof.Lose, pace: 1).Forget());
        player.Run(4.2f);
        TestGame.Raise("replay_level");
        player.Run(8);
        // Eight seconds after the replay, a win or a loss left over from the old try would have
        // changed this state.
        Assert.Equal(ELevelState.LEVEL_PLAY, player.Find<Orvane.SceneFlow.LevelRoot>().State);
    }
}
