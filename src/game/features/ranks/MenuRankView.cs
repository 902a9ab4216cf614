using Orvane.SignIn;

namespace Orvane.UI;

/// The leaderboards as a page of the home screen. It loads when the player first comes here, and again as long as that
/// has not worked.
public class MenuRankView : MenuSwapView
{
    [Designer] LeaderboardTable table;
    [Designer] string popupNotification = "NotificationPopup";
    [Designer] LocaleText localeLoginGpgsFail;
    [Designer] AdsChecker adsChecker;

    public override void Setup()
    {
        table.Enter = Enter;
        table.Failed = _ => PopupContainer.Main
            .Tell(popupNotification, localeLoginGpgsFail, adsChecker.HideBanner).Forget();
        // Nobody has to be asked for these: they are there while the page comes
        if (OutsideServices.Leaderboards.AreLocal) table.ShowIfMissing();
    }

    public override void SetupWhenComplete() => table.ShowIfMissing();

    static async Task<bool> Enter()
    {
        await OutsideServices.Account.SignInAnonymously().InTime();
        return await RankedName.IsThere();
    }
}
