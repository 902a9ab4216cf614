namespace Orvane.SceneFlow;

/// Tells product analytics what the player owns and how far he is, at each start; and at the first one, who he is and
/// since when. Nothing before he has answered the privacy notice.
public class TrackingUserProperty : GameComponent
{
    const string FirstOpenKey = "is_first_open", AttributionKey = "is_tracked_adjust_id";

    [Designer] IntVariable currentLevelIndex;
    readonly CancellationTokenSource end = new();

    protected override void OnCreated() => Begin().Forget();

    protected override void OnDestroyed() => end.Cancel();

    async Task Begin()
    {
        await TrackingConsent.Given.WaitAsync(end.Token);
        if (!Data.Load(FirstOpenKey, false))
        {
            Data.Save("created_timestamp", Calendar.Now);
            Data.Save(FirstOpenKey, true);
            TrackingUtil.SetAllPropertiesForUser();
        }
        TrackingUtil.SetCoinPropertiesForUser(UserData.GetCurrentCoin());
        TrackingUtil.SetLevelPropertiesForUser(CommonUtil.LevelNumber(currentLevelIndex));
        TrackingUtil.SetBombPropertiesForUser(UserData.GetCurrentBomb());
        TrackingUtil.SetShieldPropertiesForUser(UserData.GetCurrentShield());
        if (!Data.Load(AttributionKey, false)) await LearnAttributionId();
    }

    /// Attribution needs a moment after its start. Without an answer, the next start asks again.
    async Task LearnAttributionId()
    {
        await Frames.Seconds(5, end.Token);
        try
        {
            Data.Save("adjust_id", await OutsideServices.Attribution.GetDeviceId().WaitAsync(end.Token));
            Data.Save(AttributionKey, true);
        }
        catch (IOException failure) { Log.Warning("The attribution id is not known yet: " + failure.Message, this); }
    }
}
