using Lavafall.Online;
using Orvane.SignIn;

namespace Orvane.SceneFlow;

public class ChoosePlatformLoginPopup : Popup<ChoosePlatformLoginView>;

/// Signs the player in with his platform before a backup or a restore, so that he finds his progress on any computer.
public class ChoosePlatformLoginView : View
{
    [Designer] Button buttonClose, buttonGpgs, buttonApple;
    [Designer] SceneObject block;
    [Designer] string popupNotification = "NotificationPopup", popupBackupData = "BackupDataPopup";
    [Designer] LocaleText localeLoginGpgsFail;
    [Designer] StringVariable serverCode;
    [Designer] BoolVariable status;
    [Designer] ScriptableEventNoParam loginEvent;
    PopupContainer _popupContainer;
    bool isLeft;

    bool IsLeft => this == null || isLeft;

    public override Task Initialize()
    {
        _popupContainer = PopupContainer.Main;
        buttonGpgs.OnClick.Add(() => SignGpgs().Forget());
        buttonGpgs.SceneObject.SetActive(true);
        buttonApple.SceneObject.SetActive(false);
        buttonClose.OnClick.Add(OnButtonClosePressed);
        return Task.CompletedTask;
    }

    /// Whatever comes after the player has closed the popup opens nothing.
    async Task SignGpgs()
    {
        block.Come();
        if (OutsideServices.Account.IsLinked)
        {
            await GoOn();
            return;
        }
        status.Value = false;
        loginEvent.Raise();
        var isInTime = await Patience.WaitFor(status);
        if (!isInTime)
        {
            await ShowLoginFailedPopup(localeLoginGpgsFail);
            await Frames.Until(() => IsLeft || status.Value);       // it may still come
        }
        if (IsLeft) return;
        var isDone = serverCode.Value != "" && await TryBecomePlayer(serverCode.Value);
        if (isDone) await GoOn();
        else if (isInTime) await ShowLoginFailedPopup(localeLoginGpgsFail);
    }

    /// With the message of a late answer, if that is still open.
    async Task GoOn()
    {
        await Frames.Until(() => IsLeft || !_popupContainer.IsInTransition);
        if (IsLeft) return;
        isLeft = true;
        var (ids, popups) = (_popupContainer.OrderedPopupIds, _popupContainer.Popups);
        var count = 1;
        while (count <= ids.Count && popups[ids[^count]] != GetComponent<ChoosePlatformLoginPopup>()) count++;
        if (count > ids.Count) return;                  // the end of a level has closed it just now
        await _popupContainer.Pop(playAnimation: true, count).Task;
        await _popupContainer.PushWhenFree<BackupDataPopup>(popupBackupData);
    }

    static async Task<bool> TryBecomePlayer(string code)
    {
        try
        {
            await BecomePlayer(OutsideServices.Account, code).InTime();
            return true;
        }
        catch (OnlineException failure)
        {
            var what = $"Sign in failed: {failure.Message}";
            if (failure.Failure == OnlineFailure.Unreachable) Log.Warning(what);        // there may be no network
            else Log.Error(what);
            return false;
        }
    }

    /// The player to whom the code belongs; if it belongs to nobody yet, it is linked to the present one.
    internal static async Task BecomePlayer(IPlayerAccount account, string code)
    {
        await account.SignInAnonymously();
        try { await account.LinkWithCode(code); }
        catch (OnlineException failure) when (failure.Failure == OnlineFailure.AlreadyLinked)
        {
            await account.SignInWithCode(code);
            UserData.IsUpdateNameToServer = false;
        }
    }

    async Task ShowLoginFailedPopup(LocaleText message)
    {
        if (IsLeft) return;
        await _popupContainer.Tell(popupNotification, message, OnButtonClosePressed);
        if (!IsLeft) TurnOffBlock();
    }

    void OnButtonClosePressed()
    {
        if (IsLeft) return;
        TurnOffBlock();
        PlaySoundClose();
        if (PopupHelper.Close(Transform) != null) isLeft = true;
    }

    void TurnOffBlock() => block.Go();
}
