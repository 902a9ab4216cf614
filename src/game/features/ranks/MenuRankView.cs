using Orvane.SignIn;

namespace Orvane.UI;

/// The leaderboards as a page of the home screen. It loads when the player first comes here, and again as long as that
/// has not worked.
public class MenuRankView : MenuSwapView
{
    [Designer] LeaderboardTable table;
    [Designer] string popupRename = "RenamePopup", popupNotification = "NotificationPopup";
    [Designer] LocaleText localeLoginGpgsFail;
    [Designer] AdsChecker adsChecker;

    public override void Setup()
    {
        table.Enter = Enter;
        table.Failed = _ => PopupContainer.Main
            .Tell(popupNotification, localeLoginGpgsFail, adsChecker.HideBanner).Forget();
    }

    public override void SetupWhenComplete() => table.ShowIfMissing();

    async Task<bool> Enter()
    {
        await OutsideServices.Account.SignInAnonymously().InTime();
        return await RankedName.IsThere(popupRename, isKnownNameEnough: false, OnPopupRenameClosed);
    }

    /// Who has given no name is asked again when he next comes here.
    void OnPopupRenameClosed(bool isCancel)
    {
        if (!isCancel && this != null) table.Show(ELeaderboardTab.AllTime);
    }
}
