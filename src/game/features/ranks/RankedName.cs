using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.UI;

/// Nobody stands in a leaderboard without a name.
static class RankedName
{
    /// Sends the player's name if the service doesn't have it. Without one that it takes, asks for it and returns false;
    /// `renamed` gets true when the player has given none.
    internal static async Task<bool> IsThere(string popupRename, bool isKnownNameEnough, Action<bool> renamed)
    {
        if (UserData.GetCurrentName() != "")
            try
            {
                if (!PlayerNames.IsSent) await PlayerNames.Send().InTime();
                return true;
            }
            catch (OnlineException failure) when (failure.Failure == OnlineFailure.Refused) { }
        if (isKnownNameEnough && OutsideServices.Account.PlayerName != "") return true;
        await PopupContainer.Main.PushWhenFree<RenamePopup>(popupRename, popup =>
        {
            popup.View.SetCallbackClose(renamed);
            popup.View.SetNeedInternet(true);
        });
        return false;
    }
}
