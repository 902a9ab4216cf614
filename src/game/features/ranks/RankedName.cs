using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.UI;

/// Nobody stands in a leaderboard without a name.
static class RankedName
{
    /// Sends the player's name if the service doesn't have it. False without one that it takes or knows.
    internal static async Task<bool> IsThere()
    {
        if (UserData.GetCurrentName() != "")
            try
            {
                if (!PlayerNames.IsSent) await PlayerNames.Send().InTime();
                return true;
            }
            catch (OnlineException failure) when (failure.Failure == OnlineFailure.Refused) { }
        return OutsideServices.Account.PlayerName != "";
    }

    /// `renamed` gets true when the player has given none.
    internal static Task Ask(string popupRename, Action<bool> renamed) =>
        PopupContainer.Main.PushWhenFree<RenamePopup>(popupRename, popup =>
        {
            popup.View.SetCallbackClose(renamed);
            popup.View.SetNeedInternet(true);
        });
}
