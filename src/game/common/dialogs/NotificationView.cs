namespace Orvane.UI;

public class NotificationPopup : Popup<NotificationView>;

/// A message with one button.
public class NotificationView : View
{
    [Designer] Text textMessage;
    [Designer] Button buttonClose;
    Action? _action;

    public override Task Initialize()
    {
        buttonClose.OnClick.Add(OnButtonClosePressed);
        return Task.CompletedTask;
    }

    public void SetMessage(string message) => textMessage.Value = message;

    /// Called once, when the message is gone: it may close the popup below.
    public void SetAction(Action? action) => _action = action;

    public void OnButtonClosePressed()
    {
        PlaySoundClose();
        ClosePopup(() => C.CallActionClean(ref _action));
    }
}
