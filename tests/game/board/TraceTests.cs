/*
 * Lets liquids, pins and walls come to an end on an empty board and counts what remains: particles
 * of crust and drips, drops, or stones. The remains of liquids are watched by the piece
 * "liquid_remains", which a test has to put on the board itself. Switching the drops off stands
 * for their disappearance, and the times that are run afterwards decide whether a trace should be
 * there or gone.
 */
namespace Lavafall.Game.Tests;

/// What is left on a board when something has happened there.
public sealed class TraceTests : IDisposable
{
    /// <summary>
    /// The test runner makes a new instance for each case, so each has its own board and Dispose
    /// ends it.
    /// </summary>
    readonly TestBoard board = new();

    /// While lava lies there nothing shows; then a crust, which goes by itself.
    [Fact]
    public void Lava_leaves_a_crust_for_two_seconds()
    {
        TestGame.Build(new(0, -1), new(6, 1));
        var crust = board.Put("liquid_remains").Transform.Find("crust")!.GetComponent<ParticleSystem>()!;
        var drops = new List<SceneObject>();
        // Seven drops, from -1 to 0.8; the next step would be 1.1.
        for (var x = -1f; x <= 1; x += 0.3f) drops.Add(board.Put("lava", x, 3));
        board.Driver.Run(1.5f);
        Assert.Equal(0, crust.ParticleCount);
        foreach (var drop in drops) drop.SetActive(false);
        board.Driver.Run(0.3f);
        Assert.InRange(crust.ParticleCount, 3, 20);
        // With the 0.3 seconds before, 2.9 seconds have passed since the lava went, enough for the
        // last bits of crust to fade.
        board.Driver.Run(2.6f);
        Assert.Equal(0, crust.ParticleCount);
    }

    /// Nobody sees it any more, and it would still burn gold.
    [Theory, InlineData(1, 0), InlineData(12, 12)]
    public void Lava_that_lies_alone_goes_out(int drops, int left)
    {
        TestGame.Build(new(0, -1), new(3, 1));
        // The two blocks leave a pit 1 wide, from -0.5 to 0.5, that keeps the drops together. A
        // single one goes out within five seconds, while twelve keep each other alive.
        foreach (var side in (int[])[-1, 1]) TestGame.Build(new(side * 0.8f, 0), new(0.6f, 2));
        board.Put("liquid_remains");
        for (var i = 0; i < drops; i++) board.Put("lava", 0, 0.5f + i * 0.2f);
        board.Driver.Run(5);
        Assert.Equal(left, board.Driver.Game.Scenes.FindAll<LavaCollision>().Count);
    }

    /// Beside it may be the corner of a wall.
    [Theory, InlineData(0.25f, 9, false), InlineData(0.25f, 0.16f, false), InlineData(2, 9, true)]
    public void A_drop_of_water_balances_on_no_tip(float width, float wall, bool stays)
    {
        TestGame.Build(new(0, -1), new(width, 3));
        // The block's left edge is at the given wall, from 0.6 to 1.6 in height: at 0.16 the drop
        // on the tip touches its corner, at 9 it is out of reach.
        TestGame.Build(new(wall + 1, 1.1f), new(2, 1));
        board.Put("liquid_remains");
        var drop = board.Put("water", 0, 0.7f).Transform;
        board.Driver.Run(0.8f);
        // First the drop must rest on the top, which is at 0.5. Without this check a drop that had
        // never landed there would pass as one that slid off.
        Assert.InRange(drop.Position.Y, 0.5f, 0.8f);
        board.Driver.Run(2.5f);
        Assert.Equal(stays, drop.Position.Y > 0.5f);
    }

    [Fact]
    public void A_pin_that_is_pulled_leaves_no_crust_in_the_air()
    {
        // The pin is the only floor here, so the crust lies on it.
        var pin = board.Put<PinNormal>("pin", 0, -1);
        var crust = board.Put("liquid_remains").Transform.Find("crust")!.GetComponent<ParticleSystem>()!;
        var drops = new List<SceneObject>();
        for (var x = -1f; x <= 1; x += 0.3f) drops.Add(board.Put("lava", x, 2));
        board.Driver.Run(1);
        foreach (var drop in drops) drop.SetActive(false);
        board.Driver.Run(0.3f);
        Assert.NotEqual(0, crust.ParticleCount);
        pin.Move(default);
        // No frame runs after the pull, so the crust has to vanish within the call itself and
        // can't wait to fade.
        Assert.Equal(0, crust.ParticleCount);
    }

    /// It would look like a leak.
    [Theory, InlineData(-20, 1, 30), InlineData(0, 0, 0)]
    public void The_last_drops_of_water_fall_from_the_end_of_a_slope_only(float turn, int least, int most)
    {
        // A turn of -20 lowers the right end. The block is 4 wide, so this end is about 2 * cos 20
        // = 1.88 from the middle, and drips must come from beyond 1.8.
        TestGame.Build(new(0, 0), new(4, 0.5f)).Transform.Turn = turn;
        var drips = board.Put("liquid_remains").Transform.Find("drips")!.GetComponent<ParticleSystem>()!;
        TestGame.Build(new(0, -8), new(30, 1));
        var drops = new List<SceneObject>();
        for (var x = -1f; x <= 1; x += 0.3f) drops.Add(board.Put("water", x, 2));
        board.Driver.Run(0.7f);
        foreach (var drop in drops) drop.SetActive(false);
        // The 10 is further right than any drip should be, so the level floor, where nothing
        // drips, passes the last check too.
        var (fallen, leftmost) = (0, 10f);
        for (var i = 0; i < 100; i++)
        {
            board.Driver.RunFrame();
            // Keeps the highest number seen at one time, not the sum of all the drips.
            fallen = Math.Max(fallen, drips.ParticleCount);
            if (drips.ParticleCount > 0) leftmost = Math.Min(leftmost, drips.Transform.Position.X);
        }
        Assert.InRange(fallen, least, most);
        Assert.True(leftmost > 1.8f, $"a drop fell at {leftmost}");
    }

    /// They lie on the floor beside it, also those that stood in it, and then they are gone.
    [Fact]
    public void The_stones_of_a_broken_wall_fly_and_fall_to_dust()
    {
        TestGame.Build(new(0, -2), new(20, 1));
        var wall = board.Put<WallBreak>("breakable_wall");
        // The wall itself is switched off in the same call, and its stones lie from then on under
        // the board's Rubble.
        wall.Explode(board.Put("rubble_piece", 1, 0));
        Assert.False(wall.SceneObject.ActiveSelf);
        board.Driver.Run(1.8f);
        var stones = board.Driver.Find<Rubble>().SceneObject.GetComponentsInChildren<RigidBody>();
        Assert.Equal(9, stones.Count);
        // The floor's top is at -1.5, so the stones have come down on it and not through it.
        Assert.All(stones, static stone => Assert.InRange(stone.Transform.Position.Y, -1.6f, 0));
        board.Driver.Run(2);
        Assert.Empty(board.Driver.Find<Rubble>().SceneObject.GetComponentsInChildren<RigidBody>());
    }

    public void Dispose() => board.Dispose();
}
