using Lavafall.Engine;

namespace Orvane.Monetization;

/// Decides when an ad comes between two levels, and whether there is a banner. Between two such ads lie some time and
/// some ordinary levels; remote values say how much.
public class AdsChecker : DataAsset
{
    [Designer] InterVariable interVariable;
    [Designer] BannerVariable bannerVariable;
    [Designer] StringVariable interstitialIntervalTimes;
    [Designer] StringVariable interstitialIntervalLevels;

    int levelsSinceLast;
    double lastTime;

    /// Asked once after each level; a yes counts as shown.
    public bool IsShowInter(bool isLevelNormal, bool isWin)
    {
        if (!isLevelNormal) return false;
        levelsSinceLast++;
        if (!IsDue(levelsSinceLast)) return false;
        levelsSinceLast = 0;
        lastTime = Time.UnscaledNow;
        return true;
    }

    /// Whether `IsShowInter` would say yes after a win now.
    public bool IsInterAfterReward() => IsDue(levelsSinceLast + 1);

    public void ShowInter(bool isWin) => interVariable.Context().Show();

    public void ShowBanner(bool isOnTopScreen, string placement)
    {
        bannerVariable.Placement = placement;
        if (!AdStatic.IsRemoveAd) bannerVariable.Show();
    }

    public void HideBanner() => bannerVariable.Hide();

    bool IsDue(int levels) => AdStatic.HasAds && !AdStatic.IsRemoveAd
        && levels >= interstitialIntervalLevels.As<float>()
        && Time.UnscaledNow - lastTime >= interstitialIntervalTimes.As<float>();
}
