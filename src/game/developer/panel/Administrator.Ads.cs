/*
 * Turns buttons into direct calls on the ad variables: each handler shows or hides one kind of ad,
 * or sets the two removal flags through SwitchAds.
 */
namespace Orvane.SceneFlow;

// Each kind of ad at once, whatever the rules between levels say.
public partial class Administrator
{
    [Designer] BannerVariable bannerVariable;
    [Designer] InterVariable interVariable;
    [Designer] RewardVariable rewardVariable;
    [Designer] AppOpenVariable appOpenVariable;

    public void OnButtonEnableAdsClicked() => SwitchAds(isOff: false);
    public void OnButtonDisableAdsClicked() => SwitchAds(isOff: true);
    public void OnButtonHideBannerClicked() => bannerVariable.Hide();
    public void OnButtonShowInterClicked() => interVariable.Context().Show();
    public void OnButtonShowRewardedClicked() => rewardVariable.Context().Show();
    public void OnButtonShowAppOpenClicked() => appOpenVariable.Context().Show();

    public void OnButtonShowBannerClicked()
    {
        bannerVariable.Placement = "administrator";
        bannerVariable.Show();
    }

    /// <summary>
    /// Both flags take the same value, so switching ads on clears a removal set in either: with
    /// isOff false, IsDebugRemoveAd and IsRemoveAd both become false.
    /// </summary>
    static void SwitchAds(bool isOff) => AdStatic.IsRemoveAd = AdStatic.IsDebugRemoveAd = isOff;
}
