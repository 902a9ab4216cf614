namespace Orvane.SceneFlow;

/// Something for an ad that the player chooses to watch. An ad that is not watched to its end gives nothing.
public class RewardedOffer : DataAsset
{
    [Designer] RewardVariable rewardVariable;
    [Designer] StringVariable currentRewardedAdPlacement;

    /// Whether the reward comes without an ad.
    public static bool IsFree => AdStatic.IsRemoveRewardedAd;

    /// `placement` tells the statistics where the ad was offered. `closed` comes before the reward, and without one, too.
    public void Take(string placement, Action reward, Action? closed = null)
    {
        if (IsFree)
        {
            reward();
            return;
        }
        currentRewardedAdPlacement.Value = placement;
        TrackingUtil.TrackAdClick(placement);
        var ad = rewardVariable.Context().Show();
        if (closed != null) ad.OnClosed(closed);
        ad.OnCompleted(reward);
    }
}
