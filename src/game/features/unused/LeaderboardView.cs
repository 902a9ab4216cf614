/*
 * Opens the leaderboard table and signs the player in when the table asks for it. Initialize hands
 * the table its callbacks, then shows the all-time tab; Enter runs the sign-in and reports whether
 * a ranked name exists.
 */
using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.UI;

public class LeaderboardPopup : Popup<LeaderboardView>;

/// The leaderboards over the home screen, which has a page for them. The player comes in with his platform.
public class LeaderboardView : View
{
    [Designer] LeaderboardTable table;
    [Designer] Button buttonClose;
    [Designer] string popupNotification = "NotificationPopup";
    [Designer] LocaleText localeLoginGpgsFail;
    [Designer] AdsChecker adsChecker;
    [Designer] StringVariable serverCode;
    [Designer] BoolVariable status;
    [Designer] ScriptableEventNoParam loginEvent, gpgsGetNewServerCode;
    Task? signIn;

    public override Task Initialize()
    {
        buttonClose.OnClick.Add(OnButtonClosePressed);
        table.Enter = Enter;
        // Without a table to look at, the message gets the close handler; otherwise it gets none.
        table.Failed = hasTable => PopupContainer.Main
            .Tell(popupNotification, localeLoginGpgsFail, hasTable ? null : OnButtonClosePressed).Forget();
        table.Show(ELeaderboardTab.AllTime);
        return Task.CompletedTask;
    }

    async Task<bool> Enter()
    {
        // A running or finished sign-in is awaited again, so repeated calls share one; a faulted
        // one is replaced, which allows another try.
        if (signIn == null || signIn.IsFaulted) signIn = SignIn();
        await signIn;
        return await RankedName.IsThere();
    }

    async Task SignIn()
    {
        if (OutsideServices.Account.IsLinked) return;
        // Lowered before the event is raised, so that a true left from earlier can't end the wait
        // below.
        status.Value = false;
        (AuthenticationGooglePlayGames.IsSignIn() ? gpgsGetNewServerCode : loginEvent).Raise();
        var isInTime = await Patience.WaitFor(status);
        if (this == null) return;                       // the code is good once: for who has opened the ranks again
        if (!isInTime || serverCode.Value == "")
            throw new OnlineException(OnlineFailure.SignedOut, "The platform has given no code.");
        await ChoosePlatformLoginView.BecomePlayer(OutsideServices.Account, serverCode.Value).InTime();
    }

    void OnButtonClosePressed()
    {
        // When nothing was closed, the banner and the sound are left alone.
        if (this == null || PopupHelper.Close(Transform, playAnimation: false) == null) return;
        adsChecker.HideBanner();
        PlaySoundClose();
    }
}
