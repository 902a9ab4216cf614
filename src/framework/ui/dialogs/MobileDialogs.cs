/*
 * Three kinds of dialog, with one, two or three answers, all built the same way. Create makes the
 * dialog through the base class, fills in its fields and only then calls ShowWindow, which copies
 * the texts to the buttons. A button leads to a callback here, which hands the stored action to
 * Answer; that closes the dialog first and runs the action afterwards.
 */
namespace Orvane;

/// A message with one button.
public class MobileDialogInfo : MobileDialog
{
    public string ok = "";
    public Action? okAction;

    public static MobileDialogInfo Create(string title, string message, string ok, bool touchOutSide, Action? okAction)
    {
        var dialog = Create<MobileDialogInfo>(title, message, touchOutSide);
        (dialog.ok, dialog.okAction) = (ok, okAction);
        dialog.ShowWindow((ok, dialog.OnOkCallback));
        return dialog;
    }

    /// <summary>
    /// The action is read when the answer comes, so one set while the dialog is open still counts.
    /// Null only closes, and a second call does nothing.
    /// </summary>
    public void OnOkCallback() => Answer(okAction);
}

/// A question with two answers.
public class MobileDialogConfirm : MobileDialog
{
    public string yes = "", no = "";
    public Action? yesAction, noAction;

    public static MobileDialogConfirm Create(string title, string message, string yes, string no, bool touchOutSide,
        Action? yesAction, Action? noAction)
    {
        var dialog = Create<MobileDialogConfirm>(title, message, touchOutSide);
        (dialog.yes, dialog.no, dialog.yesAction, dialog.noAction) = (yes, no, yesAction, noAction);
        // From left to right, so yes gets the last button, the one that stands out. If no is
        // empty, yes stands alone there.
        dialog.ShowWindow((no, dialog.OnNoCallback), (yes, dialog.OnYesCallback));
        return dialog;
    }

    public void OnYesCallback() => Answer(yesAction);
    public void OnNoCallback() => Answer(noAction);
}

/// A question with a third way out.
public class MobileDialogNeutral : MobileDialog
{
    public string accept = "", neutral = "", decline = "";
    public Action? acceptAction, neutralAction, declineAction;

    public static MobileDialogNeutral Create(string title, string message, string accept, string neutral,
        string decline, bool touchOutSide, Action? acceptAction, Action? neutralAction, Action? declineAction,
        string window = Window)
    {
        var dialog = Create<MobileDialogNeutral>(title, message, touchOutSide);
        (dialog.accept, dialog.neutral, dialog.decline) = (accept, neutral, decline);
        (dialog.acceptAction, dialog.neutralAction) = (acceptAction, neutralAction);
        (dialog.declineAction, dialog.window) = (declineAction, window);
        // The window's template must be set by now, as ShowWindow builds from it. An empty neutral
        // text leaves decline and accept side by side.
        dialog.ShowWindow((decline, dialog.OnDeclineCallback), (neutral, dialog.OnNeutralCallback),
            (accept, dialog.OnAcceptCallback));
        return dialog;
    }

    public void OnAcceptCallback() => Answer(acceptAction);
    public void OnNeutralCallback() => Answer(neutralAction);
    public void OnDeclineCallback() => Answer(declineAction);
}
