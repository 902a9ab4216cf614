/*
 * Keeps two numbers: a grant raises the total at once, while the shown number follows through the
 * add event. The redraw event makes the shown number equal to the total again.
 */
namespace Lavafall.SampleScenes;

/// Grants coins again and again, from one chest after the other, and counts as a real counter does.
public class CoinFlySample : GameComponent
{
    const float Pause = 2.2f;
    static readonly int[] gifts = [7, 60, 250];

    [Designer] ScriptableEventVfxMagnet spawnEvent;
    [Designer] ScriptableEventInt addEvent;
    [Designer] ScriptableEventNoParam redrawEvent;
    [Designer] Text amount;
    [Designer] Transform[] sources;

    int total, shown, grants;

    protected override void OnEnabled()
    {
        Listen(addEvent, Add);
        Listen(redrawEvent, Redraw);
    }

    protected override void OnStarted()
    {
        Redraw();
        Grant();
        App.Delay(this, Pause, Grant, isLooped: true);
    }

    void Grant()
    {
        // Gift and chest both come from the same grant number, which goes up only after both are
        // chosen. The fourth grant, number 3, starts again at 7 coins.
        var coins = gifts[grants % gifts.Length];
        total += coins;
        spawnEvent.Raise(sources[grants++ % sources.Length].Position2D, coins);
    }

    void Add(int coins) => Show(shown + coins);
    void Redraw() => Show(total);

    void Show(int coins)
    {
        shown = coins;
        amount.Value = $"{coins}";
    }
}
