/*
 * Plays small scenes with coins, bombs, liquids and pins on a test board, a new one for each case.
 * A test puts its things, runs a frame so that they are set up, acts on them directly, and then
 * reads what is still active and how many losses the board has counted. Where only the reach of a
 * blast matters, gravity is switched off so that everything stays where it was put. The tests of
 * the ring that foretells a blast let it grow to its full size first and then measure its outline.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

public class ItemTests
{
    /// <summary>
    /// Half is rounded up: of 5 coins the third one loses the level, not the second.
    /// </summary>
    [Theory]
    [InlineData(4, 2)]
    [InlineData(10, 5)]
    [InlineData(5, 3)]
    public void A_level_is_lost_with_half_of_its_coins(int coins, int lost)
    {
        using var board = new TestBoard();
        var group = board.Put("coins");
        // The template brings the first coin itself, so the loop begins at 1.
        for (var i = 1; i < coins; i++) Content.Make("coin", group.Transform);
        board.Driver.RunFrame();
        var all = group.GetComponentsInChildren<Ball>();
        for (var i = 0; i < lost; i++)
        {
            // Checked before each coin, so the loss may come only with the last one of the loop.
            Assert.Equal(0, board.Losses);
            all[i].BallOutSide();
            // A second report of the same coin must not count; otherwise 4 coins would be lost
            // after the first.
            all[i].BallOutSide();
        }
        Assert.Equal(1, board.Losses);
    }

    [Fact]
    public void A_ball_is_lost_or_collected_but_never_both()
    {
        using var board = new TestBoard();
        var events = "";
        // In the first round the ball is collected and both later calls stay silent; in the second
        // it is lost first and can no longer be collected. That gives one event for each ball.
        foreach (var isCollectedFirst in new[] { true, false })
        {
            var ball = board.Put<Ball>("coin");
            ball.ActionBallOut += _ => events += "out ";
            ball.ActionBallCompleted += _ => events += "complete ";
            if (isCollectedFirst) ball.BallComplete();
            ball.BallOutSide();
            ball.BallComplete();
        }
        Assert.Equal("complete out ", events);
    }

    [Fact]
    public void A_rock_comes_out_of_the_pool_as_good_as_new()
    {
        using var board = new TestBoard();
        board.Put("rock_store");
        var pool = Content.Asset<RockBallPool>("rock_ball_pool");
        var rock = pool.Request();
        rock.Init(pool);
        var calls = 0;
        rock.ActionBallOut += _ => calls++;
        // Left set on purpose: the pool has to clear it before it hands the rock out again.
        rock.IsThroughCheckBox = true;
        rock.Explode();                                  // it goes back by itself
        var again = pool.Request();
        Assert.Same(rock, again);
        Assert.Equal((false, false, true),
            (again.IsOutBound, again.IsThroughCheckBox, again.SceneObject.ActiveInHierarchy));
        again.BallOutSide();
        // The handler was added in the rock's first life. Over the explosion and the loss in its
        // second life together it may run only once.
        Assert.Equal(1, calls);
    }

    [Fact]
    public void A_bomb_reaches_what_it_sees_and_pushes_the_rest()
    {
        using var board = new TestBoard();
        var bomb = board.Put<Bomb>("bomb");
        var near = board.Put("coin", 2);
        var behindWall = board.Put("coin", -2);
        var far = board.Put("coin", 0, 5);
        // About 2.8 from the bomb, and on the open side of the wall.
        var frozenPin = board.Put("ice_pin", 2.4f, -1.5f);
        TestGame.Build(new(-1, 0), new(0.3f, 3));
        // Nothing falls, so the speed of the far coin, checked below, can come only from the
        // blast.
        foreach (var body in board.Driver.Game.Scenes.FindAll<RigidBody>()) body.GravityScale = 0;
        board.Driver.RunFrame();
        bomb.DoExplode(null);
        board.Driver.RunFrame();
        Assert.Equal((false, false, true, true), (near.ActiveSelf, frozenPin.ActiveSelf, behindWall.ActiveSelf, far.ActiveSelf));
        // At a distance of 5 the coin survives but is thrown upwards, away from the bomb.
        Assert.True(far.GetComponent<RigidBody>()!.Velocity.Y > 1);
        Assert.False(bomb.GameObj.ActiveSelf);
    }

    [Theory, InlineData("bomb"), InlineData("small_bomb")]
    public void The_fire_of_a_bomb_flares_up_before_who_stands_there_and_its_smoke_rises_behind_him(string name)
    {
        using var board = new TestBoard();
        var (bomb, king) = (board.Put<Bomb>(name), board.Put("king", 1).GetComponentInChildren<SkeletalAnimation>()!);
        board.Driver.RunFrame();
        bomb.DoExplode(null);
        board.Driver.Run(0.2f);
        var blast = bomb.SceneObject.GetComponentsInChildren<ParticleSystem>().FindAll(static effect => effect.IsAlive);
        // Two effects are alive, in this order: the fire is drawn before the king, the smoke
        // behind him.
        Assert.Equal([true, false], blast.ConvertAll(effect => effect.SortingOrder > king.SortingOrder));
    }

    /// For the board it is gone at once.
    [Theory, InlineData("lava"), InlineData("water")]
    public void What_a_bomb_takes_of_a_liquid_flies_off_and_is_gone_within_half_a_second(string liquid)
    {
        using var board = new TestBoard();
        board.Put("liquid_remains");
        var (drop, bomb) = (board.Put(liquid, 1), board.Put<Bomb>("bomb"));
        board.Driver.RunFrame();
        bomb.DoExplode(null);
        board.Driver.RunFrame();
        // The drop itself is inactive after one frame; what is still seen is the spray, which has
        // a width as long as it shows something.
        Assert.Equal((false, true), (drop.ActiveSelf, IsSeen()));
        board.Driver.Run(0.5f);
        Assert.False(IsSeen());

        bool IsSeen() => board.Driver.Game.Scenes.FindAll<FluidSpray>().Exists(static spray => spray.Bounds.Width > 0);
    }

    /// Drops over a step lie further apart than those in a pool, and look like one with them.
    [Fact]
    public void A_blast_takes_the_lava_that_looks_like_one_pool_and_leaves_what_lies_behind_a_pin()
    {
        // The two distances enclose the limit at which drops count as one pool: 0.48 still joins
        // them, 0.58 no longer does.
        const float gap = 0.48f, pin = 0.58f;
        using var board = new TestBoard();
        // The last drop lies at 1 + 11 * 0.48 = 6.28, further out than the coin that outlives a
        // blast in the test above. It goes because the pool is taken from drop to drop.
        var pool = Enumerable.Range(0, 12).Select(i => board.Put("lava", 1 + i * gap)).ToList();
        var other = board.Put("lava", pool[^1].Transform.Position.X + pin);
        var bomb = board.Put<Bomb>("bomb");
        foreach (var body in board.Driver.Game.Scenes.FindAll<RigidBody>()) body.GravityScale = 0;
        board.Driver.RunFrame();
        bomb.DoExplode(null);
        Assert.DoesNotContain(pool, drop => drop.ActiveSelf);
        Assert.True(other.ActiveSelf);
    }

    /// A few drops on the floor burn him as well, but nobody falls into them.
    [Theory]
    [InlineData(20, true)]
    [InlineData(3, false)]
    public void Who_falls_into_a_pool_of_lava_throws_up_drops_and_the_pool_keeps_its_own(int count, bool splashes)
    {
        using var board = new TestBoard();
        board.Put("liquid_remains");
        var pool = new SceneObject[count];
        // Rows of five from x = -0.6 to 0.6, each 0.3 below the last: 20 drops make four rows, 3
        // drops not even one.
        for (var i = 0; i < count; i++) pool[i] = board.Put("lava", i % 5 * 0.3f - 0.6f, i / 5 * -0.3f);
        board.Driver.Game.AsGame(() => Plunge.Show(Vector2.Zero));

        Assert.Equal(splashes, board.Driver.Find<FluidSpray>().Bounds.Width > 0);
        Assert.All(pool, static drop => Assert.True(drop.ActiveSelf));
    }

    [Fact]
    public void A_blast_ends_at_a_closed_pin_but_not_at_its_knob_or_once_it_is_pulled()
    {
        using var board = new TestBoard();
        // Turned by 90 degrees, it stands across the way to the right of the origin.
        var pin = board.Put<PinNormal>("pin", 1, turn: 90);
        board.Driver.RunFrame();
        var free = new float[4];
        Blast.Measure(default, 4, free);
        // The first of the four directions points right and ends at the near side of the pin, just
        // before its middle at x = 1.
        Assert.InRange(free[0], 0.8f, 0.9f);
        var besideKnob = new Vector2(0, -2.4f);
        // Proves that the knob does lie in the way here, so the full 4 measured below means that
        // it is passed over and not that it was missed.
        Assert.True(Physics.Raycast(besideKnob, Vector2.UnitX, 4, 1 << BoardLayers.Pin, out _));
        Blast.Measure(besideKnob, 4, free);
        Assert.Equal(4, free[0]);
        // No frame runs in between: the pin stops holding back a blast as soon as it is pulled,
        // while it is still there.
        pin.Move(default);
        Blast.Measure(default, 4, free);
        Assert.Equal(4, free[0]);
    }

    [Fact]
    public void A_bomb_with_nobody_in_sight_stays_armed()
    {
        using var board = new TestBoard();
        var bomb = board.Put<Bomb>("bomb");
        board.Driver.RunFrame();
        // With nothing in reach the call has no effect, and the bomb can be set off again once the
        // coin is there.
        bomb.DoExplode(null);
        Assert.True(bomb.GameObj.ActiveSelf);
        var coin = board.Put("coin", 1);
        bomb.DoExplode(null);
        Assert.False(bomb.GameObj.ActiveSelf || coin.ActiveSelf);
    }

    /// It waits on its pin, and on the next one; on the floor it goes off within two seconds, and is wasted when nobody is near.
    [Theory, InlineData(-1, 0), InlineData(6, 1)]
    public void A_bomb_that_has_fallen_soon_goes_off(float aside, int losses)
    {
        using var board = new TestBoard();
        TestGame.Build(new(0, -3), new(20, 1));
        var (upper, lower) = (board.Put<PinNormal>("pin", y: 3), board.Put<PinNormal>("pin", y: 1));
        var coin = board.Put("coin", aside, -2.3f);
        var bomb = board.Put<Bomb>("small_bomb", y: 3.6f);
        board.Driver.Run(3);
        upper.Move(default);
        // Four seconds are longer than the fuse burns on the floor, so a bomb that still stands
        // shows that the lower pin does not light it.
        board.Driver.Run(4);
        Assert.True(bomb.GameObj.ActiveSelf);
        lower.Move(default);
        board.Driver.Run(3.5f);
        Assert.False(bomb.GameObj.ActiveSelf);
        // The expected loss also tells the state of the coin: at -1 it is caught and nothing is
        // lost, at 6 it survives and the wasted bomb costs the level.
        Assert.Equal((losses, losses > 0), (board.Losses, coin.ActiveSelf));
    }

    /// Its ring runs over the floor below it, and ends at the wall. Once the bomb falls, its fuse tells more.
    [Fact]
    public void A_bomb_shows_what_it_will_reach()
    {
        using var board = new TestBoard();
        TestGame.Build(new(0, -3), new(20, 1));
        TestGame.Build(new(-1, 0), new(0.3f, 8));
        var pin = board.Put<PinNormal>("pin", y: 1, turn: 180);
        var bomb = board.Put<Bomb>("small_bomb", y: 1.6f);
        board.Driver.Run(FullRing);
        var edge = ReachOf(bomb);
        Assert.InRange(edge.Max(static place => place.X) - bomb.ExplosionCenter.X, 1.6f, 1.9f);
        // The bomb still hangs at about 1.6, but the ring is drawn around the place where it will
        // land. The floor is at -2.5, so its top is near -0.4.
        Assert.InRange(edge.Max(static place => place.Y), -0.5f, -0.3f);
        // The wall covers x from -1.15 to -0.85, and the ring must not come out behind it.
        Assert.True(edge.Min(static place => place.X) > -1);
        pin.Move(default);
        board.Driver.Run(0.8f);
        Assert.Empty(ReachOf(bomb));
    }

    [Fact]
    public void A_pin_that_is_pulled_below_a_bomb_leaves_what_it_will_reach_as_it_is()
    {
        using var board = new TestBoard();
        TestGame.Build(new(0, -3), new(20, 1));
        board.Put("pin", y: 3, turn: 180);
        var other = board.Put<PinNormal>("pin", x: 3.5f);
        var bomb = board.Put<Bomb>("small_bomb", y: 3.6f);
        board.Driver.Run(FullRing);
        var top = Top();
        other.Move(default);
        // Looks at every frame of the pull, since the ring could jump for a moment while the pin
        // passes below the bomb.
        for (var i = 0; i < 20; i++)
        {
            board.Driver.RunFrame();
            Assert.Equal(top, Top(), 0.05f);
        }
        // Without this the test would also pass if the pin had never moved.
        Assert.True(other.IsMove);

        float Top() => ReachOf(bomb).Max(static place => place.Y);
    }

    /// Nobody knows where one will go off that rolls.
    [Fact]
    public void A_bomb_over_a_slope_shows_nothing()
    {
        using var board = new TestBoard();
        TestGame.Build(new(0, -3), new(20, 1));
        // The upper pin holds the bomb level; this one lies tilted below it, where the bomb would
        // land and roll on.
        board.Put("pin", -1, 0.5f, turn: -25);
        board.Put("pin", y: 3, turn: 180);
        var bomb = board.Put<Bomb>("small_bomb", y: 3.6f);
        board.Driver.Run(FullRing);
        Assert.Empty(ReachOf(bomb));
    }

    [Fact]
    public void A_hanging_bomb_goes_off_on_a_head_that_it_only_grazes()
    {
        using var board = new TestBoard();
        TestGame.Build(new(0, -3), new(20, 1));
        // Set aside by 0.8, so a line straight down from the middle of the bomb could miss it; the
        // width of the bomb has to count.
        board.Put<EnemyCharacter2>("ogre", x: 0.8f, y: -2.5f);
        board.Put<PinNormal>("pin", y: 4, turn: 180);
        var bomb = board.Put<Bomb>("small_bomb", y: 4.6f);
        board.Driver.Run(FullRing);
        // Over the bare floor the top would be near -0.4, as above. At 2 or more the ring is drawn
        // around a bomb that stops on the ogre.
        Assert.InRange(ReachOf(bomb).Max(static place => place.Y), 2, 3.5f);
    }

    /// The ice hides what is behind it, and breaks: the light ends there.
    [Fact]
    public void A_mine_shows_what_it_will_break()
    {
        using var board = new TestBoard();
        TestGame.Build(new(0, -3), new(20, 1));
        board.Put("ice_pin", -1, -1, turn: 90);
        var mine = board.Put<Bomb>("mine", y: -2.1f);
        board.Driver.Run(FullRing);
        var edge = ReachOf(mine);
        // To the right nothing is in the way, so the ring has its full radius there.
        Assert.InRange(edge.Max(static place => place.X), 1.7f, 1.9f);
        // Some points of the outline have to lie on the ice: the light reaches it and is cut off
        // there.
        Assert.InRange(edge.Count(static place => place.X is > -1 and < -0.6f), 3, 30);
        mine.DoExplode(null);
        board.Driver.Run(0.3f);
        // The ring may be gone or merely inactive after the explosion; both count as not shown.
        Assert.False(mine.SceneObject.GetComponentInChildren<BlastAhead>()?.SceneObject.ActiveInHierarchy ?? false);
    }

    /// Until the first one has run as far as it goes.
    const float FullRing = 1.6f;

    /// The ring that tells it; none while there is none.
    static List<Vector2> ReachOf(Bomb bomb) =>
        bomb.SceneObject.GetComponentInChildren<BlastAhead>()?.SceneObject.GetComponentInChildren<ShapeRenderer>() is { Enabled: true } light
            ? [.. light.Points.ToArray().Select(light.Transform.TransformPoint)] : [];

    /// Bombs at these places; the first one goes off beside a coin or a treasure.
    [Theory]
    [InlineData("coin", 3f, true)]                       // the second one only pops
    [InlineData("coin", 5f, true)]                       // it is set off, beside a coin of its own
    [InlineData("treasure", 3f, false)]
    public void A_level_whose_bombs_are_wasted_is_lost(string caught, float second, bool isLost)
    {
        using var board = new TestBoard();
        board.Put("bomb_rule");
        var bomb = board.Put<Bomb>("bomb");
        board.Put("bomb", second);
        var victim = board.Put(caught, -1);
        // This coin always lies 1 beyond the second bomb, so that bomb has something to catch if
        // it is set off.
        board.Put("coin", second + 1);
        foreach (var body in board.Driver.Game.Scenes.FindAll<RigidBody>()) body.GravityScale = 0;
        TestGame.Raise("start_level");
        board.Driver.Run(1);
        Assert.Equal(0, board.Losses);
        bomb.DoExplode(null);
        // Taken after the explosion, so that only what the rule for wasted bombs adds later is
        // compared. For the treasure nothing more may come.
        var atOnce = board.Losses;                           // a treasure is lost by itself
        board.Driver.Run(5);
        Assert.Equal(isLost, board.Losses > atOnce);
        Assert.False(victim.ActiveSelf);
    }

    /// Whether it comes before the last bomb or while the loss is on its way.
    [Theory, InlineData(true), InlineData(false)]
    public void A_wasted_bomb_takes_back_no_victory(bool isWonBefore)
    {
        using var board = new TestBoard();
        board.Put("bomb_rule");
        var bomb = board.Put<Bomb>("bomb");
        board.Put("coin", -1);
        foreach (var body in board.Driver.Game.Scenes.FindAll<RigidBody>()) body.GravityScale = 0;
        TestGame.Raise("start_level");
        board.Driver.Run(1);
        if (isWonBefore) TestGame.Raise("win_level");
        bomb.DoExplode(null);
        // Long enough for the loss to be on its way, but not yet counted, when the win arrives in
        // the second case.
        board.Driver.Run(2);
        if (!isWonBefore) TestGame.Raise("win_level");
        board.Driver.Run(5);
        Assert.Equal(0, board.Losses);
    }
}
