namespace Orvane.UI;

/// Shows popups over whatever is open. The common messages wait until others have come or gone.
public static class Dialogs
{
    /// Done when the message is there. `closed` is called when the player has read it.
    public static Task Tell(this PopupContainer container, string popup, LocaleText message, Action? closed = null) =>
        container.PushWhenFree<NotificationPopup>(popup, shown =>
        {
            shown.View.SetMessage(message.Value ?? "");
            shown.View.SetAction(closed);
        });

    /// Whether the answer is yes. A container that goes with its scene leaves the question open for ever.
    public static async Task<bool> Ask(
        this PopupContainer container, string popup, LocaleText question, LocaleText yes, params string[] args)
    {
        var answer = new TaskCompletionSource<bool>();
        await container.PushWhenFree<QuestionPopup>(popup, shown =>
        {
            shown.View.SetMessage(question, args);
            shown.View.SetLocaleButtonYes(yes);
            shown.View.SetAction(() => answer.SetResult(true), () => answer.SetResult(false));
        });
        return await answer.Task;
    }

    /// For a button. While popups come or go, a tap opens nothing, and the answer is false.
    public static bool TryPush<T>(this PopupContainer container, string popup, Action<T>? whenLoaded = null) where T : Popup
    {
        if (container.IsInTransition) return false;
        container.Push<T>(popup, playAnimation: true, onLoad: (_, shown) => whenLoaded?.Invoke(shown));
        return true;
    }

    /// While popups come or go, a push is refused.
    public static async Task PushWhenFree<T>(this PopupContainer container, string popup, Action<T>? whenLoaded = null)
        where T : Popup
    {
        // Somebody else who has waited may have been faster.
        while (container != null && container.IsInTransition)
            await Frames.Until(() => container == null || !container.IsInTransition);
        if (container != null)
            await container.Push<T>(popup, playAnimation: true, onLoad: (_, shown) => whenLoaded?.Invoke(shown)).Task;
    }
}
