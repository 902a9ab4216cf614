using Orvane.UI;

namespace Orvane;

/// One dialog, with its texts and what its answers do. Each has a window of its own; of several, the newest is seen.
/// The first answer closes it, also when what that does fails.
public abstract class MobileDialog : GameComponent
{
    internal const string Window = "native_dialog";
    [PerGame] static readonly List<MobileDialog> open = [];

    public string title = "", message = "";

    /// Touching beside the dialog closes it without an answer.
    public bool touchOutSide;

    /// The template of its window.
    private protected string window = Window;

    protected static T Create<T>(string title, string message, bool touchOutSide) where T : MobileDialog, new()
    {
        var dialog = new SceneObject(typeof(T).Name).AddComponent<T>();
        Runtime.Current.Scenes.KeepForever(dialog.SceneObject);
        (dialog.title, dialog.message, dialog.touchOutSide) = (title, message, touchOutSide);
        return dialog;
    }

    /// The answers from left to right.
    private protected void ShowWindow(params (string Text, Action Answer)[] answers)
    {
        if (open.Count > 0) open[^1].SceneObject.SetActive(false);       // it comes back when this one is answered
        open.Add(this);
        Content.Make(window, Transform).GetComponent<DialogWindow>()!.Show(this, answers);
    }

    private protected void Answer(Action? action)
    {
        if (!open.Remove(this)) return;
        if (open.Count > 0) open[^1].SceneObject.SetActive(true);
        SceneObject.GetComponentInChildren<DialogWindow>()!.SceneObject.Go(SceneObject.Destroy);
        action?.Invoke();
    }

    internal void Dismiss() => Answer(null);

    internal static void DismissCurrent()
    {
        if (open.Count > 0) open[^1].Dismiss();
    }
}
