namespace Orvane;

/// Dialogs and short messages that stand apart from the game's own screens, for moments when none of those can be
/// shown yet. They stay through a change of the scene until they are answered.
public static class NativePopup
{
    public enum ToastStyle { Short = 0, Long = 1 }

    public static void ShowMessage(string title, string message, string ok, Action? okAction = null,
        bool touchOutSide = false) =>
        MobileDialogInfo.Create(title, message, ok, touchOutSide, okAction);

    public static void ShowQuestion(string title, string message, string yes, string no, Action? yesAction = null,
        Action? noAction = null, bool touchOutSide = false) =>
        MobileDialogConfirm.Create(title, message, yes, no, touchOutSide, yesAction, noAction);

    /// `window` is a template over the usual window.
    public static void ShowNeutral(string title, string message, string accept, string neutral, string decline,
        Action? acceptAction = null, Action? neutralAction = null, Action? declineAction = null,
        bool touchOutSide = false, string window = MobileDialog.Window) =>
        MobileDialogNeutral.Create(title, message, accept, neutral, decline, touchOutSide, acceptAction, neutralAction,
            declineAction, window);

    public static void ShowToast(string message, ToastStyle style = ToastStyle.Short) => Toast.Show(message, style);

    /// Takes away the dialog on top; nobody is told an answer.
    public static void DismissCurrentAlert() => MobileDialog.DismissCurrent();
}
