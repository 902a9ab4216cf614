namespace Orvane.UI;

/// The player's key beside his saved progress. Others may look over his shoulder, so that it shows when he asks for it.
public class PlayerKeyPart : GameComponent
{
    [Designer] Text text;
    [Designer] Button buttonShow, buttonCopy, buttonChange;
    [Designer] string popupChange = "ChangeKeyPopup", popupNotification = "NotificationPopup";
    [Designer] LocaleText localeHidden, localeChanged;

    static string Key => OutsideServices.Platform.Key?.Text ?? "";

    protected override void OnCreated()
    {
        buttonShow.OnClick.Add(() => Show(isSecret: false));
        buttonCopy.OnClick.Add(() => Clipboard.Text = Key);
        buttonChange.OnClick.Add(() => Change().Forget());
        Show(isSecret: true);
    }

    /// On two lines of three groups, as it fits the panel.
    void Show(bool isSecret)
    {
        text.Value = isSecret ? localeHidden.Value ?? "" : Key.Insert((Key.Length + 1) / 2, "\n");
        buttonShow.SceneObject.SetActive(isSecret);
        buttonCopy.SceneObject.SetActive(!isSecret);
    }

    async Task Change()
    {
        PlayerKeyView? view = null;
        if (!PopupContainer.Main.TryPush<PlayerKeyPopup>(popupChange, popup => view = popup.View)) return;
        await Frames.Until(() => view != null);
        if (!await view!.Answer) return;
        if (this != null) Show(isSecret: true);
        await PopupContainer.Main.Tell(popupNotification, localeChanged);
    }
}
