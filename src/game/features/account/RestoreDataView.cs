namespace Orvane.UI;

public class RestoreDataPopup : Popup<RestoreDataView>;

/// Progress that was saved elsewhere. Who has signed in sees what it would replace here, and decides; others are led to the
/// sign-in.
public class RestoreDataView : View
{
    [Designer] Button buttonBackup;
    [Designer] LocaleTextComponent textOffer;
    [Designer] string popupChoosePlatform = "ChoosePlatformLoginPopup";

    Action? accepted;

    /// While the popup is loaded. `args` take the places of {0}, {1} and so on.
    public void Ask(LocaleText question, string[] args, Action<bool> decided)
    {
        textOffer.Show(question, args);
        (accepted, ActionClose) = (() => decided(true), () => decided(false));
    }

    public override Task Initialize()
    {
        buttonBackup.OnClick.Add(OnButtonBackupPressed);
        return Task.CompletedTask;
    }

    void OnButtonBackupPressed()
    {
        PlaySoundClose();
        ClosePopup(accepted ?? SignIn);
    }

    void SignIn() => PopupContainer.Main.PushWhenFree<ChoosePlatformLoginPopup>(popupChoosePlatform).Forget();
}
