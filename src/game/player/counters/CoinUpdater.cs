namespace Orvane.SceneFlow;

/// Counts coins, and counts on with each coin that arrives by air. After the last one it reads the purse.
public class CoinUpdater : ResourceUpdater
{
    [Designer] ScriptableEventInt? updateCoinWithValue;
    [Designer] SceneObjectRuntimeSetSO? flying;

    protected override int Balance => UserData.GetCurrentCoin();

    protected override void OnStarted()
    {
        base.OnStarted();
        Listen(updateCoinWithValue, Add);
    }

    protected override void WhenSeenAgain()
    {
        if (flying is not { Items.Count: > 0 }) base.WhenSeenAgain();
    }

    void Add(int value) => Show(Math.Min(Shown + value, Balance));
}

public class StarUpdater : CoinUpdater
{
    protected override int Balance => UserData.GetCurrentStarExchange();
}
