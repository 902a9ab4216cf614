using Lavafall.Engine;
using Orvane.Monetization;

namespace Orvane.SceneFlow;

/// The ad that may come between two levels.
public class LevelBreak : DataAsset
{
    [Designer] AdsChecker adsChecker;
    [Designer] StringVariable currentInterstitialAdPlacement;
    [Designer] IntVariable levelMode;

    /// How long the game waits before it goes on behind the ad.
    public const float Seconds = 0.5f;

    /// Shows one if it is due, and says whether it did.
    public bool Begin(bool isLevelNormal, bool isWin)
    {
        if (!adsChecker.IsShowInter(isLevelNormal, isWin)) return false;
        adsChecker.ShowInter(isWin);
        currentInterstitialAdPlacement.Value =
            $"interstitial_on_{(isWin ? "win" : "replay")}_{CommonUtil.GetLevelModeInString(levelMode.Value)}";
        TrackingUtil.TrackAdClick(currentInterstitialAdPlacement.Value);
        return true;
    }
}
