/*
 * Follows coins from the raised spawn event to the counter, with all effects, events and the pool
 * defined as content. A spawn takes an effect from the pool and lists it in flying; its coins then
 * raise "add" with their share, and "redraw" follows when no effect is left. Both events write
 * into told, so a single list shows the amounts and their order. The tests then disturb this path
 * with overlapping effects, a closing screen and a second user of the pool.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.Component;

namespace Lavafall.Framework.Tests.Parts;

public class CoinFlyTests : IDisposable
{
    /// <summary>
    /// The effect's burst of 50 does not decide the number of coins; numberParticleMap does, by the
    /// highest key the amount reaches, though its keys are not sorted. So 7 gives 3 coins, 50 gives
    /// 5 and 100 gives 10, while 0, below all keys, gives 10.
    /// </summary>
    readonly TestGame game = new(
        ("art/coin.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 9"><circle cx="4" cy="4" r="4"/></svg>
            """),
        ("coins", """
            { "ParticleEffect": { "layers": [{ "sprites": ["coin"], "burst": [50, 50], "length": 0.1, "speed": [1, 2],
                                               "freeTime": 0.2, "pull": 1, "life": [9, 9] }] } }
            """),
        ("coin_effect", """
            { "ParticleSystem": { "effect": "@coins", "playWhenEnabled": false },
              "VfxParticleCollision": {
                "updateCoinWithValueEvent": "@add", "updateCoinEvent": "@redraw", "vfxMagnetCollection": "@flying",
                "returnPoolEvent": "@give_back", "PS": ".",
                "numberParticleMap": { "keys": [1, 100, 10], "values": [3, 10, 5] } } }
            """),
        ("screen", """
            { "VfxMagnetComponent": {
                "spawnEvent": "@spawn", "listVfxMagnetInstance": "@flying", "coinFxPool": "@pool",
                "returnPoolEvent": "@give_back", "coinForceField": "counter", "canvas": "." },
              "children": { "counter": { "at": [3, 5], "ForceField": {} } } }
            """),
        ("listener", """
            { "EventListenerVfxMagnet": { "eventResponses": [
                { "vfxMagnetEvent": "@spawn", "response": "@redraw.Raise" },
                { "vfxMagnetEvent": "@spawn", "response": { "call": "@add.Raise", "with": 5 } }] } }
            """),
        ("assets", """
            { "spawn": { "ScriptableEventVfxMagnet": {} }, "add": { "ScriptableEventInt": {} },
              "redraw": { "ScriptableEventNoParam": {} }, "give_back": { "ScriptableEventSceneObject": {} },
              "flying": { "SceneObjectRuntimeSetSO": {} }, "pool": { "GameObjectPool": { "factory": "@factory" } },
              "factory": { "GameObjectFactory": { "template": "@coin_effect" } } }
            """));

    readonly List<int> told = [];
    /// <summary>
    /// Has to stand below game: initializers run in the order of the text, and the content exists
    /// only once the game does.
    /// </summary>
    readonly SceneObject screen = Content.Make("screen");
    readonly ScriptableEventVfxMagnet spawn = Content.Asset<ScriptableEventVfxMagnet>("spawn");
    readonly SceneObjectRuntimeSetSO flying = Content.Asset<SceneObjectRuntimeSetSO>("flying");
    /// <summary>
    /// Marks a redraw in told. The shares here are never negative, so the two can't be confused.
    /// </summary>
    const int Redraw = -1;

    public CoinFlyTests()
    {
        Content.Asset<ScriptableEventInt>("add").OnRaised += told.Add;
        Content.Asset<ScriptableEventNoParam>("redraw").OnRaised += () => told.Add(Redraw);
    }

    public void Dispose() => game.Dispose();

    /// The amount, how many coins fly and what each of them is worth.
    [Theory, InlineData(50, 5, 10), InlineData(100, 10, 10), InlineData(7, 3, 2), InlineData(0, 10, 0)]
    public void Every_coin_brings_its_share_and_the_last_one_the_total(int amount, int coins, int share)
    {
        spawn.Raise(new(1, 1), amount);
        game.Run(0.1f);
        Assert.Single(flying.Items);
        game.Run(6);
        // Shares are whole numbers, rounded down: 7 over 3 coins is 2 each, so "add" brings only 6
        // of the 7. The redraw comes once, after the last coin.
        Assert.Equal([.. Repeat(share, coins), Redraw], told);
        Assert.Empty(flying.Items);
        Assert.Empty(game.Errors);
    }

    static int[] Repeat(int value, int count)
    {
        var all = new int[count];
        Array.Fill(all, value);
        return all;
    }

    [Fact]
    public void Only_the_last_effect_redraws_the_counter()
    {
        spawn.Raise(new(1, 1), 5);
        game.Run(0.3f);
        // The second effect starts while the first still flies. Each brings three coins worth 1,
        // and the redraw waits until both are done.
        spawn.Raise(new(-5, -5), 5);
        game.Run(6);
        Assert.Equal([1, 1, 1, 1, 1, 1, Redraw], told);

        var pool = Content.Asset<GameObjectPool>("pool");
        spawn.Raise(new(1, 1), 5);
        // Still two effects under the pool's root after a third spawn, so a returned one was used
        // again.
        Assert.Equal(2, pool.Root.ChildCount);
    }

    [Fact]
    public void Screen_that_closes_early_still_gets_its_total()
    {
        spawn.Raise(new(1, 1), 5);
        spawn.Raise(new(1, 1), 5);
        game.Frames(3);
        // Closing the screen in mid-flight drops the shares but must still redraw, once for both
        // effects, and leave no effect listed as flying.
        screen.SetActive(false);
        Assert.Equal([Redraw], told);
        Assert.Empty(flying.Items);

        screen.SetActive(true);
        spawn.Raise(new(1, 1), 5);
        game.Frames(3);
        screen.Destroy();
        // Destroy does not act at once, so frames have to pass before the second redraw is
        // checked.
        game.Frames(2);
        Assert.Equal([Redraw, Redraw], told);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Coins_go_on_after_another_screen_had_the_pool()
    {
        var popup = Content.Make("screen");
        popup.GetComponent<VfxMagnetComponent>()!.Enabled = false;      // it only takes the pool
        // Making the popup moved the pool's root under it, so coins that the first screen spawns
        // now hang in the popup and go down with it.
        Assert.Equal(popup.Transform, Content.Asset<GameObjectPool>("pool").Root.Parent);
        spawn.Raise(new(1, 1), 5);
        game.Frames(3);
        popup.DestroyNow();
        Assert.Equal([Redraw], told);
        Assert.Empty(flying.Items);

        spawn.Raise(new(1, 1), 5);
        // An effect's parent is the pool's root, and the parent of that must be the first screen
        // again, or the coins would have been lost with the popup.
        Assert.Equal(screen.Transform, Assert.Single(flying.Items).Transform.Parent!.Parent);
        game.Run(6);
        Assert.Equal([Redraw, 1, 1, 1, Redraw], told);
    }

    [Fact]
    public void Listener_answers_a_channel_once()
    {
        // Takes the screen away so that only the listener answers the spawn event.
        screen.DestroyNow();
        var listener = Content.Make("listener").GetComponent<EventListenerVfxMagnet>()!;
        spawn.Raise(Vector2.Zero, 1);
        // The listener has two responses for this event but only the first runs: the 5 of the
        // second is missing.
        Assert.Equal([Redraw], told);
        Assert.Equal([listener], spawn.GetAllObjects());
        Assert.Equal((true, false), (listener.ContainsCallToMethod("Raise"), listener.ContainsCallToMethod("Stop")));
    }
}
