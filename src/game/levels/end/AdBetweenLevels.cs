namespace Orvane.SceneFlow;

/// The ad that may come between two levels.
public class LevelBreak : DataAsset
{
    [Designer] AdsChecker adsChecker;
    [Designer] StringVariable currentInterstitialAdPlacement;
    [Designer] IntVariable levelMode;

    /// Until the game goes on, in its own time, which stands still during the ad.
    public const float Seconds = 0.5f;

    /// Shows one if it is due, and says whether it did.
    public bool Begin(bool isLevelNormal, bool isWin)
    {
        if (!adsChecker.IsShowInter(isLevelNormal, isWin)) return false;
        currentInterstitialAdPlacement.Value =
            $"interstitial_on_{(isWin ? "win" : "replay")}_{CommonUtil.GetLevelModeInString(levelMode.Value)}";
        adsChecker.ShowInter(isWin);
        TrackingUtil.TrackAdClick(currentInterstitialAdPlacement.Value);
        return true;
    }
}
