/*
 * Grants coins at once and then every 2.2 seconds, while the number shown changes through events:
 * one adds its value to `shown`, the other sets it to `total`, which Grant has already raised.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.Component;

namespace Lavafall.SampleScenes;

/// Grants coins again and again, from one chest after the other, and counts as a real counter does.
public class CoinFlySample : GameComponent
{
    const float Pause = 2.2f;

    [Designer] Text amount;
    [Designer] Transform[] sources;

    int total, shown, grants;

    protected override void WhenStarted()
    {
        var added = Content.Asset<ScriptableEventInt>("update_coin_with_value");
        var all = Content.Asset<ScriptableEventNoParam>("update_coin");
        added.OnRaised += value => Show(shown + value);
        all.OnRaised += () => Show(total);
        Show(0);
        App.Delay(this, Pause, Grant, isLooped: true);
        Grant();
    }

    void Grant()
    {
        int[] coins = [7, 60, 250];
        var granted = coins[grants % coins.Length];
        total += granted;
        // `grants` moves on only after both choices have used it, so amount and source follow the
        // same count: the fourth grant gives 7 again.
        Content.Asset<ScriptableEventVfxMagnet>("fx_coin_spawn")
            .Raise(sources[grants++ % sources.Length].Position2D, granted);
    }

    void Show(int coins)
    {
        shown = coins;
        amount.Value = $"{coins}";
    }
}
