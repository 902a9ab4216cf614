/*
 * Sends copies of a coin template from one place to another in two flights, a short burst outward
 * and then the way to the target. GenerateCoin stores callbacks and places, and SendCoins makes
 * the coins with random pauses between them. Each landing in MoveCoin raises a shared count, and
 * the last one runs FinishAll, so start a new shower only when the one before has finished.
 */
using Lavafall.Engine;

namespace Orvane.SceneFlow;

/// A shower of coins: they burst out around one place and fly to another, usually the counter.
public class CoinGeneration : GameComponent
{
    /// In front of everything while the coins fly; goes with the last one.
    [Designer] SceneObject overlay;
    [Designer] Transform content;
    [Designer] SceneObject coinTemplate;
    [Designer] SceneObject from;
    [Designer] SceneObject to;
    [Designer] int numberCoin;

    /// Between two coins at most, in milliseconds.
    [Designer] int delay;
    [Designer] float durationNear;
    [Designer] float durationTarget;
    [Designer] Ease easeNear;
    [Designer] Ease easeTarget;
    [Designer] float circleSize = 1;
    [Designer] float scale = 1;

    int numberCoinMoveDone;
    Action? moveOneCoinDone, moveAllCoinDone;

    public void SetFrom(SceneObject from) => this.from = from;
    public void SetTo(SceneObject to) => this.to = to;

    /// With a number below 0, as many as designers have set.
    public void GenerateCoin(Action? moveOneCoinDone, Action? moveAllCoinDone, SceneObject? from = null,
        SceneObject? to = null, int numberCoin = -1)
    {
        (this.moveOneCoinDone, this.moveAllCoinDone) = (moveOneCoinDone, moveAllCoinDone);
        // A place given here stays for later calls; null or a destroyed object keeps the one
        // already set.
        this.from = from.Alive() ?? this.from;
        this.to = to.Alive() ?? this.to;
        numberCoinMoveDone = 0;
        SendCoins(numberCoin >= 0 ? numberCoin : this.numberCoin).Forget();
    }

    async Task SendCoins(int count)
    {
        // No coin will land to end an empty shower, so it ends here.
        if (count == 0) FinishAll();
        for (var i = 0; i < count; i++)
        {
            if (Dice.Range(0, delay) is > 0 and var wait) await Frames.Seconds(wait / 1000f);
            // The component may have been destroyed during the wait.
            if (this == null) return;
            var coin = coinTemplate.Copy(content).Transform;
            coin.LocalScale = new(scale);
            coin.Position = from.Transform.Position;
            MoveCoin(coin, count);
        }
    }

    void MoveCoin(Transform coin, int count)
    {
        var (sin, cos) = MathF.SinCos(Dice.Range(0, MathF.Tau));
        // The root spreads the coins evenly over the disc: a draw of 0.25 gives half the radius,
        // which encloses a quarter of the area.
        var near = coin.Position + new Vector3(cos, sin, 0) * circleSize * MathF.Sqrt(Dice.Value);
        Tween.Position(coin, near, (durationNear, easeNear)).OnComplete(() =>
            Tween.Position(coin, to.Transform.Position, (durationTarget, easeTarget)).OnComplete(() =>
            {
                coin.SceneObject.Destroy();
                moveOneCoinDone?.Invoke();
                if (++numberCoinMoveDone == count) FinishAll();
            }));
    }

    void FinishAll()
    {
        moveAllCoinDone?.Invoke();
        overlay.SetActive(false);
    }
}
