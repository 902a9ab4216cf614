namespace Orvane.UI;

public class RestoreDataPopup : Popup<RestoreDataView>;

/// Offers to bring back progress that was saved elsewhere, and leads to the sign-in.
public class RestoreDataView : View
{
    [Designer] Button buttonClose, buttonBackup;
    [Designer] string popupChoosePlatform = "ChoosePlatformLoginPopup";

    public override Task Initialize()
    {
        buttonClose.OnClick.Add(CloseByPlayer);
        buttonBackup.OnClick.Add(OnButtonBackupPressed);
        return Task.CompletedTask;
    }

    void OnButtonBackupPressed()
    {
        var container = PopupContainer.Main;
        PlaySoundClose();
        ClosePopup(() => container.PushWhenFree<ChoosePlatformLoginPopup>(popupChoosePlatform).Forget());
    }
}
