/*
 * Lets the player close the popup with its OK button, which Initialize connects before it returns
 * a finished task.
 */
namespace Orvane.UI;

public class NoInternetPopup : Popup<NoInternetView>;

/// Tells that something needs the internet.
public class NoInternetView : View
{
    [Designer] Button buttonOk;

    public override Task Initialize()
    {
        buttonOk.OnClick.Add(OnButtonOkPressed);
        return Task.CompletedTask;
    }

    public void OnButtonOkPressed() => CloseByPlayer();
}
