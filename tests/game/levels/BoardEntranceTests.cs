/*
 * Plays the opening of samples and levels and checks what has appeared, settled, sounded or moved
 * after a given time. Each test with a game creates its own, from a scene name or a level number,
 * and moves time on through the driver. The seconds are part of the check, since a little earlier
 * or later the entrance would be at another stage. The outline test needs no game and asks the
 * polygon function directly.
 */
using System.Linq;

namespace Lavafall.Game.Tests.Levels;

public sealed class BoardEntranceTests
{
    /// Also when the machine stumbles while the board builds itself up.
    [Theory, InlineData(0), InlineData(0.4f)]
    public void Every_piece_grows_to_its_full_size(float hitch)
    {
        using var game = new TestGame(scene: "samples/board_entrance");
        var player = game.Driver;
        player.Run(0.3f);
        // After 0.3 seconds no pin may exist yet; this shows that the pins counted later came with
        // the entrance.
        Assert.Empty(player.Game.Scenes.FindAll<Pin>());
        player.Run(0.35f);
        // One single frame takes up the whole hitch, 0.4 seconds in the second case, in the middle
        // of the growing. A piece that missed its last step there would keep the wrong size.
        player.Game.Frame(hitch);
        player.Run(1.5f);

        var pins = player.Game.Scenes.FindAll<Pin>();
        Assert.Equal(2, pins.Count);
        // Abs lets mirrored pins pass, whose scale is -1 along an axis.
        Assert.All(pins, pin => Assert.Equal(Vector3.One, Vector3.Abs(pin.Transform.LocalScale)));
        var coins = player.Game.Scenes.FindAll<Ball>();
        Assert.Equal(20, coins.Count);
        // The range of heights catches coins that have fallen through the board or been thrown out
        // of it.
        Assert.All(coins, coin => Assert.InRange(coin.Transform.Position.Y, 1, 4.8f));
    }

    /// In units of the view, 1080 wide. A road goes on beyond it.
    [Theory, InlineData(12, true), InlineData(3, true), InlineData(190, false)]
    public void There_is_air_between_a_room_and_the_sides_of_the_view(int level, bool isSeenWhole)
    {
        using var game = new TestGame(level);
        var walls = game.Driver.Game.Scenes.FindAll<Walls>();
        var (left, right) = (walls.Min(wall => wall.Leftmost), walls.Max(wall => wall.Rightmost));
        // Both edges are turned into screen positions and the narrower gap counts. A wall beyond
        // the view gives a negative gap, so the road of level 190 fails the limit of 45.
        var air = MathF.Min(Camera.Main!.WorldToScreen(new(left, 0)).X, Screen.Width - Camera.Main.WorldToScreen(new(right, 0)).X);
        Assert.Equal(isSeenWhole, air > 45);
    }

    /// Coins and rocks come to rest on their pins while the curtain is still closed.
    [Theory, InlineData(11), InlineData(19)]
    public void Nobody_hears_how_a_board_settles(int level)
    {
        using var game = new TestGame(level);
        game.Driver.Run(1);
        // Inactive sources are searched too, so a sound whose source has been switched off again
        // is still found.
        Assert.DoesNotContain(game.Driver.Game.Scenes.FindAll<AudioSource>(includeInactive: true),
            source => source.Clip is "pin-stuck" or "coin");
    }

    /// Drops, enemies and the king have waited for their floor, and he knows which pins he waits for.
    [Theory, InlineData("board_falls_in"), InlineData("board_slides_in")]
    public void A_board_can_be_won_after_its_entrance(string sample)
    {
        using var game = new TestGame(scene: "samples/" + sample);
        var player = game.Driver;
        player.Run(4);
        var playing = Task.CompletedTask;
        player.Game.AsGame(() => playing = ProofPlayer.Play(player.Find<LevelProof>().Win));
        // The wait ends with a loss as well, so the state is compared afterwards to tell the two
        // outcomes apart.
        player.RunUntil(() => player.Find<LevelRoot>().State != ELevelState.LEVEL_PLAY, "the level has an outcome", 40);
        Assert.Equal(ELevelState.LEVEL_WIN, player.Find<LevelRoot>().State);
    }

    /// With nothing between them yet, he would thaw the king's bar.
    [Fact]
    public void The_dragon_is_seen_to_come_after_the_king_and_breathes_no_fire_before_the_board_is_there()
    {
        using var game = new TestGame(level: 57);
        game.Driver.Run(2);
        Assert.True(game.Driver.Find("dragon").ActiveInHierarchy);
        game.Driver.Run(6);
        // A bar that can't move is still frozen, although the dragon has been there for at least
        // six seconds.
        Assert.False(game.Driver.Find("bar").GetComponent<PinIce>()!.CanMove);
    }

    [Fact]
    public void The_land_passes_by_until_the_hero_has_arrived()
    {
        using var game = new TestGame(scene: "samples/run_in");
        var (far, near) = (game.Driver.Find("far").Transform, game.Driver.Find("near").Transform);
        game.Driver.Run(2);
        // The near layer has to move three times as far as the far one, compared to two decimals.
        Assert.Equal(3, near.Position.X / far.Position.X, 2);
        game.Driver.Run(1.5f);
        var arrived = near.Position.X;
        Assert.InRange(arrived, -5.6f, -5.2f);
        game.Driver.Run(1);
        Assert.Equal(arrived, near.Position.X);
    }

    /// <summary>
    /// The outline has a notch at (0, -1), so (0, -2) lies between the lower corners and yet
    /// outside. At x 2.5 the lower edge is at about -2.67, which leaves (2.5, -2.5) inside; at y 2
    /// the right edge is at about 2.17, which leaves 2.9 outside.
    /// </summary>
    [Theory, InlineData(0, 0, true), InlineData(0, -2, false), InlineData(2.5f, -2.5f, true), InlineData(2.9f, 2, false)]
    public void An_outline_knows_what_it_holds(float x, float y, bool isInside) => Assert.Equal(isInside,
        SplineToSpriteTool.IsPointInPolygon(new(x, y), [new(-3, -3), new(0, -1), new(3, -3), new(2, 3), new(-2, 3)]));
}
