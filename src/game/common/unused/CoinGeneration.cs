namespace Orvane.SceneFlow;

/// A shower of coins: they burst out around one place and fly to another, usually the counter.
public class CoinGeneration : GameComponent
{
    /// In front of everything while the coins fly; goes with the last of them.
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

    int showers;

    /// With a number below 0, as many as designers have set.
    public void GenerateCoin(Action? moveOneCoinDone, Action? moveAllCoinDone, SceneObject? from = null,
        SceneObject? to = null, int numberCoin = -1)
    {
        this.from = from.Alive() ?? this.from;
        this.to = to.Alive() ?? this.to;
        showers++;
        SendCoins(new(numberCoin >= 0 ? numberCoin : this.numberCoin, this.from.Transform, this.to.Transform,
            moveOneCoinDone, moveAllCoinDone)).Forget();
    }

    /// Several may come down at once.
    sealed record Shower(int Count, Transform From, Transform To, Action? OneDone, Action? AllDone)
    {
        internal int Done;
    }

    async Task SendCoins(Shower shower)
    {
        if (shower.Count == 0) Finish(shower);
        for (var i = 0; i < shower.Count; i++)
        {
            if (Dice.Range(0, delay) is > 0 and var wait) await Frames.Seconds(wait / 1000f);
            if (this == null) return;
            var coin = coinTemplate.Copy(content).Transform;
            coin.LocalScale = new(scale);
            coin.Position = shower.From.Position;
            MoveCoin(coin, shower);
        }
    }

    void MoveCoin(Transform coin, Shower shower)
    {
        var (sin, cos) = MathF.SinCos(Dice.Range(0, MathF.Tau));
        var near = coin.Position + new Vector3(cos, sin, 0) * circleSize * MathF.Sqrt(Dice.Value);
        Tween.Position(coin, near, (durationNear, easeNear)).OnComplete(() =>
            Tween.Position(coin, shower.To.Position, (durationTarget, easeTarget)).OnComplete(() =>
            {
                coin.SceneObject.Destroy();
                shower.OneDone?.Invoke();
                if (++shower.Done == shower.Count) Finish(shower);
            }));
    }

    void Finish(Shower shower)
    {
        shower.AllDone?.Invoke();
        if (--showers == 0) overlay.SetActive(false);
    }
}
