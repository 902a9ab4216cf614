namespace Orvane;

/// Fetches the remote values once, when the game starts. Until then, and for good when that fails, the variables keep
/// what designers gave them.
public class RemoteConfig : GameComponent
{
    [Designer] BoolVariable remoteConfigIsFetchCompleted;

    /// The values have come, or won't any more.
    [Designer] BoolVariable remoteConfigIsSettled;
    [Designer] RemoteConfigData remoteData;
    [Designer] StringVariable userPseudoIdVariable;

    protected override void OnStarted()
    {
        remoteConfigIsFetchCompleted.Value = remoteConfigIsSettled.Value = false;
        Begin().Forget();
    }

    async Task Begin()
    {
        try
        {
            if (!await OutsideServices.Analytics.Prepare()) return;
            ReadInstanceId().Forget();
            await Fetch();
        }
        finally { remoteConfigIsSettled.Value = true; }
    }

    async Task ReadInstanceId()
    {
        try { userPseudoIdVariable.Value = await OutsideServices.Analytics.GetInstanceId(); }
        catch (Exception failure) { Log.Error("Loi khi lay Instance ID: " + failure.Message); }
    }

    async Task Fetch()
    {
        var status = await OutsideServices.RemoteValues.Fetch();
        if (status != FetchStatus.Success)
        {
            Log.Error($"FetchComplete was unsuccessful\nLastFetchStatus: {status}");
            return;
        }
        await OutsideServices.RemoteValues.Activate();
        foreach (var (key, variable) in remoteData)
            if (key != "" && OutsideServices.RemoteValues.Text(key) is not "" and var text)
                variable.Value = text;
        remoteConfigIsFetchCompleted.Value = true;
    }
}
