using System.Globalization;

namespace Orvane.Monetization;

/// Decides when an ad comes between two levels, and whether there is a banner. Remote values set how often.
public class AdsChecker : DataAsset
{
    [Designer] InterVariable interVariable;
    [Designer] BannerVariable bannerVariable;
    [Designer] IntVariable currentLevelIndex;
    [Designer] StringVariable interstitialIsOn, interstitialLevels, interstitialFirstLevel;
    [Designer] StringVariable interstitialIntervalLevels, interstitialIntervalTimes, interstitialIntervalTimesAfterLoss;

    int levelsSinceLast;

    /// Asked once after each level; a yes counts as shown.
    public bool IsShowInter(bool isLevelNormal, bool isWin)
    {
        if (!isLevelNormal) return false;
        levelsSinceLast++;
        if (!IsDue(levelsSinceLast, isWin)) return false;
        levelsSinceLast = 0;
        AdStatic.LastFullScreen = Time.UnscaledNow;
        return true;
    }

    /// Whether `IsShowInter` would say yes after a win now.
    public bool IsInterAfterReward() => IsDue(levelsSinceLast + 1, isWin: true);

    public void ShowInter(bool isWin) => interVariable.Context().Show();

    public void ShowBanner(bool isOnTopScreen, string placement)
    {
        bannerVariable.Placement = placement;
        if (!AdStatic.IsRemoveAd) bannerVariable.Show();
    }

    public void HideBanner() => bannerVariable.Hide();

    /// After a win the player has moved on already.
    bool IsDue(int levels, bool isWin) =>
        AdStatic.HasAds && !AdStatic.IsRemoveAd && interstitialIsOn.As<bool>()
        && Policy().Allows(currentLevelIndex.Value + (isWin ? 0 : 1), levels,
            Time.UnscaledNow - AdStatic.LastFullScreen, isWin);

    InterPolicy Policy() => new(LevelList(interstitialLevels.Value), interstitialFirstLevel.As<int>(),
        interstitialIntervalLevels.As<float>(), interstitialIntervalTimes.As<float>(),
        interstitialIntervalTimesAfterLoss.As<float>());

    /// Whatever is no number is the level 0, which nobody plays.
    static int[] LevelList(string levels) => levels == "" ? [] : Array.ConvertAll(levels.Split(','), static one =>
        int.TryParse(one, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level) ? level : 0);
}
