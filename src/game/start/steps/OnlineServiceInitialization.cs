namespace Orvane.SceneFlow;

/// Starts the player's account. Leaderboards and cloud saves wait for it.
public class OnlineServiceInitialization : Initialize
{
    [Designer] BoolVariable isOnlineServiceInitialized;

    public override void Init() => Begin().Forget();

    async Task Begin()
    {
        isOnlineServiceInitialized.Value = false;
        await OutsideServices.Account.Start("production");
        isOnlineServiceInitialized.Value = true;
    }
}
