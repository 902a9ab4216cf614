namespace Orvane.UI;

static class PopupClosing
{
    /// Closes the popup that holds the view, then calls. While popups come or go, the player has to tap again.
    internal static void ClosePopup(this View view, Action? then = null)
    {
        if (PopupHelper.Close(view.Transform) is { } closing) closing.OnTerminate += () => then?.Invoke();
    }
}
