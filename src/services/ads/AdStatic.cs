namespace Orvane.Monetization;

/// The switches of all ads, and what happens after one.
public static class AdStatic
{
    static string RemoveAdKey => Device.ApplicationId + "_removeads";
    static string RemoveRewardedAdKey => Device.ApplicationId + "_removerewardedads";

    /// The player sees no banners and no ads between levels.
    public static bool IsRemoveAd
    {
        get => Data.Load(RemoveAdKey, false);
        set => Data.Save(RemoveAdKey, value);
    }

    /// Features grant at once what otherwise needs a rewarded ad.
    public static bool IsRemoveRewardedAd
    {
        get => Data.Load(RemoveRewardedAdKey, false);
        set => Data.Save(RemoveRewardedAdKey, value);
    }

    /// For developers: rewards come without an ad, until the game ends.
    [field: PerGame] public static bool IsDebugRemoveAd { get; set; }

    /// From the start of an ad between levels until everything that belongs to it is over.
    [field: PerGame] public static bool IsCheckFullScreenAfterInter { get; internal set; }

    /// Whether another ad may follow a rewarded one, and whether that is the one of the win window.
    [field: PerGame] public static bool IsCanShowFullscreenAfterReward { get; set; }
    [field: PerGame] public static bool IsShowRewardOnWin { get; set; }

    /// When the last ad that fills the screen was over, in unscaled time. Who has watched one for a reward has done enough
    /// for a while.
    [field: PerGame] internal static float LastFullScreen { get; set; }

    internal static bool HasAds => ServiceSettings.SimulateMobile && !IsDebugRemoveAd && !AdNetworks.AreOff;

    /// Called once, after the ad has closed and only when the reward was earned; at once where there are no ads.
    public static AdUnit OnCompleted(this AdUnit unit, Action action)
    {
        if (HasAds) unit.Showing.Completed = action;
        else action();
        return unit;
    }

    /// Called once when the ad has closed, earned or not, and also when there was none to show.
    public static AdUnit OnClosed(this AdUnit unit, Action action)
    {
        if (HasAds) unit.Showing.Closed = action;
        return unit;
    }
}
