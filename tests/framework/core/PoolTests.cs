/*
 * Checks pools of scene objects and of components: what `Request` hands out, what `Return` takes
 * back and when a pool is emptied. `coins` and its factory come from content files, while the
 * `parts` pool gets a `CoinFactory` in code. `Coin` notes when it is switched on and off and can
 * return itself, which brings calls into the pool while it is busy.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class PoolTests : IDisposable
{
    readonly TestGame game = new(
        ("coin", """{ "at": [1, 2], "Coin": {} }"""),
        ("scenes/level", "{}"),
        ("assets", """
            { "coin_factory": { "GameObjectFactory": { "template": "@coin" } },
              "coins": { "GameObjectPool": { "factory": "@coin_factory" } },
              "lasting_coins": { "GameObjectPool": { "factory": "@coin_factory", "resetOn": "ApplicationStarts" } },
              "parts": { "CoinPool": {} } }
            """));
    /// <summary>
    /// Must stay below `game`: fields are set in this order, and the asset can be fetched only
    /// while a game runs.
    /// </summary>
    readonly GameObjectPool coins = Content.Asset<GameObjectPool>("coins");

    public void Dispose() => game.Dispose();

    /// Goes back to its pool by itself when it is switched off.
    class Coin : GameComponent
    {
        internal CoinPool? Pool;
        internal Action? WhenOff;
        internal string Told = "";

        protected override void OnEnabled() => Told += "on ";
        protected override void OnDisabled()
        {
            Told += "off ";
            // Returning happens inside the switching off, so the pool may be called in the middle
            // of its own `Return`.
            Pool?.Return(this);
            WhenOff?.Invoke();
        }
    }
    class CoinPool : ComponentPool<Coin>;
    class CoinFactory : IFactory<Coin>
    {
        public Coin Create() => new SceneObject("part").AddComponent<Coin>();
    }

    [Fact]
    public void Members_come_back_last_first()
    {
        coins.Prewarm(2);
        coins.Prewarm(2);
        Assert.Equal("Pool coins has already been prewarmed.", Assert.Single(game.Warnings));

        var (a, b, c) = (coins.Request(), coins.Request(), coins.Request());
        // Two are prewarmed and the third is made on demand. Had the second `Prewarm` counted,
        // there would be four.
        Assert.Equal(3, coins.Root.ChildCount);
        Assert.True(a.ActiveInHierarchy);
        // `a` stands here twice but must be kept once, or two users would get the same object. It
        // went in last, so it comes out first, then `b`, then a new one, as `c` is still out.
        coins.Return([b, a, a]);
        Assert.False(a.ActiveSelf);
        Assert.Same(a, coins.Request());
        Assert.Same(b, coins.Request());
        Assert.NotSame(c, coins.Request());
    }

    [Fact]
    public void Destroyed_members_are_never_handed_out()
    {
        var screen = new SceneObject("screen");
        coins.SetParent(screen.Transform, resetPosition: true);
        var (out1, out2) = (coins.Request(), coins.Request());
        // Taken out from under the screen, `out1` survives its end; `out2` is back in the pool and
        // dies with it.
        out1.Transform.Parent = null;
        coins.Return(out2);
        screen.DestroyNow();

        // Returning a destroyed member must not bring it back into circulation.
        coins.Return(out2);
        Assert.False(coins.Request().IsDestroyed);
        coins.Return(out1);
        Assert.Same(out1, coins.Request());
    }

    [Fact]
    public void Only_a_scene_that_replaces_all_empties_the_pool()
    {
        var lasting = Content.Asset<GameObjectPool>("lasting_coins");
        foreach (var pool in (GameObjectPool[])[coins, lasting])
        {
            pool.Prewarm(1);
            // The root survives the scene change, so the outcome depends on the pool's own reset
            // and not on lost objects.
            Runtime.Current.Scenes.KeepForever(pool.Root.SceneObject);
        }
        Runtime.Current.Scenes.Load("level", SceneMode.Additive);
        Assert.True(coins.IsPrewarmed);
        Runtime.Current.Scenes.Load("level");
        Assert.Equal((false, true), (coins.IsPrewarmed, lasting.IsPrewarmed));
    }

    [Fact]
    public void Component_pool_takes_all_back()
    {
        var parts = Content.Asset<CoinPool>("parts");
        Assert.Contains("parts", Assert.Throws<InvalidOperationException>(parts.Request).Message);
        parts.Factory = new CoinFactory();
        List<Coin> all = [.. parts.Request(3)];
        // This one dies while it is out, and `ReturnAll` has to pass over it.
        all[1].SceneObject.DestroyNow();
        parts.ReturnAll();
        Assert.All(parts.Root.Children, child => Assert.False(child.SceneObject.ActiveSelf));
        Assert.Same(all[0], parts.Request());

        parts.CleanPool();
        game.Frames();
        // `all[0]` was requested again before the cleaning and belongs to its user, so only the
        // members lying in the pool are destroyed, by the end of the frame.
        Assert.Equal((false, true), (all[0].IsDestroyed, all[2].IsDestroyed));
    }

    [Fact]
    public void Member_may_take_another_one_back_with_it()
    {
        var parts = Content.Asset<CoinPool>("parts");
        parts.Factory = new CoinFactory();
        List<Coin> all = [.. parts.Request(3)];
        // Switching off `all[2]` returns `all[0]` while `ReturnAll` is still going through the
        // members, so the list changes under it.
        all[2].WhenOff = () => parts.Return(all[0]);
        parts.ReturnAll();
        Assert.Empty(game.Errors);
        Assert.All(all, coin => Assert.False(coin.SceneObject.ActiveSelf));
    }

    [Fact]
    public void Members_return_themselves_from_a_level_that_closes()
    {
        var parts = Content.Asset<CoinPool>("parts");
        parts.Factory = new CoinFactory();
        var level = new SceneObject("level");
        List<Coin> all = [.. parts.Request(3)];
        foreach (var coin in all)
        {
            (coin.Pool, coin.Told) = (parts, "");
            coin.Transform.Parent = level.Transform;
        }
        // Destroying the level switches the coins off, and each one returns itself at that moment.
        // The pool must get them out from under the level in time: they live on, were switched off
        // just once and hang under the root again.
        level.DestroyNow();
        Assert.All(all, coin => Assert.Equal((false, "off "), (coin.IsDestroyed, coin.Told)));
        Assert.Equal(3, parts.Root.ChildCount);
        Assert.Contains(parts.Request(), all);
    }

    [Fact]
    public void Emptied_pool_can_be_prewarmed_for_the_next_level()
    {
        for (var level = 0; level < 2; level++)
        {
            coins.Prewarm(3);
            Assert.Equal(3, coins.Root.ChildCount);
            coins.CleanPool();
            // The cleaned members leave the root only with a frame. Without it the next round
            // would count them beside its own three.
            game.Frames();
        }
        Assert.Empty(game.Warnings);
    }
}
