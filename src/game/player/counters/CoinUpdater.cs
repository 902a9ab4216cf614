namespace Orvane.SceneFlow;

/// Counts coins, and counts on with each coin that arrives by air.
public class CoinUpdater : ResourceUpdater
{
    [Designer] ScriptableEventInt? updateCoinWithValue;

    protected override int Balance => UserData.GetCurrentCoin();

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(updateCoinWithValue, Add);
    }

    void Add(int value) => Show(Shown + value);
}

public class StarUpdater : CoinUpdater
{
    protected override int Balance => UserData.GetCurrentStarExchange();
}
