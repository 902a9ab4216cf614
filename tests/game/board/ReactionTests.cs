/*
 * Lets pairs of fluids, pins and coins meet and checks who is gone, what pieces are left and
 * whether the level is lost. Some tests call HandleOnCollision themselves, which needs no physics
 * and reaches a single rule; the others run the board until things touch. Counters such as the
 * burnt coins are shared assets, and pieces come from pools, so the later tests check that nothing
 * is carried over into the next try.
 */
namespace Lavafall.Game.Tests;

public class ReactionTests
{
    /// One of each kind of rule: who touches whom; whether each is gone afterwards, what may be left behind, and what it means
    /// for the level.
    [Theory]
    [InlineData("lava", "water", true, false, "rock", "")]
    [InlineData("water", "ice_pin", true, false, "ice", "")]
    [InlineData("lava", "glacier", true, true, "", "")]
    [InlineData("lava", "coin", false, true, "", "")]
    [InlineData("lava", "treasure", true, false, "", "")]         // a splash; only a pour burns it
    [InlineData("ice", "hero", false, false, "", "Freeze")]
    [InlineData("coin", "water", false, false, "", "")]
    public void A_touch_follows_its_rule(string one, string other, bool oneGoes, bool otherGoes, string piece, string level)
    {
        using var board = new TestBoard();
        var deaths = "";
        BaseFluidCollision.playerDieEvent += reason => deaths += reason;
        var pieces = new HashSet<string>();
        // Most pieces are left by chance.
        for (var i = 0; i < 40; i++)
        {
            var a = board.Put(one);
            // The hero is a bare object with a tag, so the rule has to know him by that alone.
            var b = other == "hero" ? new SceneObject("hero") { Tag = "Player" } : board.Put(other);
            // Emptied in each round, or the reasons would pile up and the second round would read
            // the first one's too.
            deaths = "";
            // Only one side is told of the touch, and it has to deal with the other as well.
            a.GetComponent<IFluid>()!.HandleOnCollision(b);
            Assert.Equal((oneGoes, otherGoes), (!a.ActiveSelf, !b.ActiveSelf));
            Assert.Equal(level is "lost" or "" ? "" : level, deaths);
            if (board.Shown("rocks") > 0) pieces.Add("rock");
            if (board.Shown("ice pieces") > 0) pieces.Add("ice");
            a.DestroyNow();
            b.DestroyNow();
        }
        Assert.Equal(piece, string.Join(" ", pieces));
        Assert.Equal(level == "lost", board.Losses > 0);
    }

    [Fact]
    public void Drops_that_fall_on_each_other_become_rocks()
    {
        using var board = new TestBoard();
        var drops = new List<SceneObject>();
        board.Put<Walls>("board");
        // Sixty pairs in a row from -3 to 2.9, each lava one unit above its water, so that it
        // falls on it.
        for (var i = 0; i < 60; i++)
        {
            drops.Add(board.Put("water", -3 + i * 0.1f, -5));
            drops.Add(board.Put("lava", -3 + i * 0.1f, -4));
        }
        board.Driver.Run(3);
        Assert.True(drops.FindAll(drop => drop.ActiveSelf).Count < 10);
        // A pair gives one rock at most, hence 60, and chance decides whether it does.
        Assert.InRange(board.Shown("rocks"), 5, 60);
    }

    [Fact]
    public void The_sixteenth_burnt_coin_loses_the_level_and_each_counts_once()
    {
        using var board = new TestBoard();
        var lava = board.Put<LavaCollision>("lava", 0, 5);
        var second = board.Put<LavaCollision>("lava", 1, 5);
        board.Driver.RunFrame();
        for (var burnt = 1; burnt <= 16; burnt++)
        {
            // Fifteen coins have burnt when the last of these checks comes, and the level must
            // still be on.
            Assert.Equal(0, board.Losses);
            var coin = board.Put("coin");
            // The same coin is reported three times, by itself and by two lavas. Counted each
            // time, six coins would make 18, and the check above would fail in the seventh round.
            coin.GetComponent<BallCollision>()!.HandleOnCollision(lava.SceneObject);
            lava.HandleOnCollision(coin);
            second.HandleOnCollision(coin);
        }
        Assert.Equal(1, board.Losses);
        Assert.Equal(0, Content.Asset<IntVariable>("burnt_coins").Value);
    }

    /// Also on a board that has no lava.
    [Fact]
    public void A_new_try_forgets_the_burnt_coins()
    {
        using var board = new TestBoard();
        var burnt = Content.Asset<IntVariable>("burnt_coins");
        board.Put("fire_pin");
        board.Put("coin", 0, 1);
        board.Driver.Run(1);
        Assert.Equal(1, burnt.Value);
        // No time runs between this and the check: putting the piece on the board is enough to set
        // the count back.
        board.Put("fire_pin", 0, 5);
        Assert.Equal(0, burnt.Value);
    }

    /// The pools serve one level after the other, also when the next one begins while pieces still shrink away.
    [Theory]
    [InlineData("rocks", 1f), InlineData("rocks", 0.05f)]
    [InlineData("ice pieces", 1f), InlineData("ice pieces", 0.05f)]
    public void Pieces_come_back_whole_in_the_next_level(string pool, float seconds)
    {
        using var board = new TestBoard();
        Content.Asset<BoolVariable>("is_in_level_normal").Value = true;
        var pieces = board.Driver.Find(pool).GetComponent<ObjectPoolingBase>()!;
        var piece = pieces.GetFromPool();
        // Without weight the piece stays where it is put, so that its place can be compared
        // exactly at the end.
        piece.GetComponent<RigidBody>()!.GravityScale = 0;
        // The full size, noted before the win makes the piece shrink.
        var size = piece.Transform.LocalScale;
        piece.SetActive(true);
        TestGame.Raise("win_level");
        board.Driver.Run(seconds);
        TestGame.Raise("start_level");
        Assert.False(piece.ActiveSelf);
        piece.Transform.Position = Vector3.Zero;
        piece.SetActive(true);
        // Gives a shrinking that was not stopped the time to show itself: the piece would be
        // smaller or gone.
        board.Driver.Run(1);
        Assert.Equal((true, size, Vector3.Zero),
            (piece.ActiveSelf, piece.Transform.LocalScale, piece.Transform.Position));
    }
}
