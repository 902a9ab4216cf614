namespace Lavafall.SampleScenes;

/// Opens dialogs with one, two and three answers, one after the other, and tells the answers in toasts.
public class DialogSample : GameComponent
{
    protected override void OnStarted()
    {
        NativePopup.ShowMessage("Welcome", "Touch beside this message to close it.", "OK", () => Tell("OK"), true);
        NativePopup.ShowQuestion("Leave the castle?", "The king will miss you.", "Stay", "Leave",
            () => Tell("Stay"), () => Tell("Leave"));
        NativePopup.ShowNeutral("Your privacy",
            "Your progress is kept on this computer, and nowhere else. This text is long enough to need several lines, "
            + "so that the window has to grow with it.",
            "Continue", "Privacy", "Later", () => Tell("Continue"), () => Tell("Privacy"), () => Tell("Later"));
        Tell("Three dialogs are open");
    }

    static void Tell(string text) => NativePopup.ShowToast(text, NativePopup.ToastStyle.Long);
}
