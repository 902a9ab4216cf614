/*
 * Wraps loose delegates in receiver objects, so a caller can follow a container's transitions
 * without a class of its own. The overloads for all transitions register such a receiver directly.
 * Those for one screen first pass each callback through OneScreen, which drops the moves of other
 * screens, and then call the overload for all. The receiver isn't handed back to the caller.
 */
namespace Orvane.UI;

// Listen to a container with plain callbacks: to all its transitions, or to those of one screen.

public static class PopupContainerExtensions
{
    public static void AddCallbackReceiver(this PopupContainer self,
        Action<(Popup? enter, Popup? exit)>? onBeforePush = null, Action<(Popup? enter, Popup? exit)>? onAfterPush = null,
        Action<(Popup? enter, Popup? exit)>? onBeforePop = null, Action<(Popup? enter, Popup? exit)>? onAfterPop = null) =>
        self.AddCallbackReceiver(new AnonymousPopupContainerCallbackReceiver(
            onBeforePush, onAfterPush, onBeforePop, onAfterPop));

    /// The callbacks get the other popup, if there is one.
    public static void AddCallbackReceiver(this PopupContainer self, Popup popup,
        Action<Popup?>? onBeforePush = null, Action<Popup?>? onAfterPush = null,
        Action<Popup?>? onBeforePop = null, Action<Popup?>? onAfterPop = null) =>
        self.AddCallbackReceiver(
            OneScreen.Entering(popup, onBeforePush), OneScreen.Entering(popup, onAfterPush),
            OneScreen.Leaving(popup, onBeforePop), OneScreen.Leaving(popup, onAfterPop));
}

public static class PageContainerExtensions
{
    public static void AddCallbackReceiver(this PageContainer self,
        Action<(Page? enter, Page? exit)>? onBeforePush = null, Action<(Page? enter, Page? exit)>? onAfterPush = null,
        Action<(Page? enter, Page? exit)>? onBeforePop = null, Action<(Page? enter, Page? exit)>? onAfterPop = null) =>
        self.AddCallbackReceiver(new AnonymousPageContainerCallbackReceiver(
            onBeforePush, onAfterPush, onBeforePop, onAfterPop));

    /// The callbacks get the other page, if there is one.
    public static void AddCallbackReceiver(this PageContainer self, Page page,
        Action<Page?>? onBeforePush = null, Action<Page?>? onAfterPush = null,
        Action<Page?>? onBeforePop = null, Action<Page?>? onAfterPop = null) =>
        self.AddCallbackReceiver(
            OneScreen.Entering(page, onBeforePush), OneScreen.Entering(page, onAfterPush),
            OneScreen.Leaving(page, onBeforePop), OneScreen.Leaving(page, onAfterPop));
}

/// <summary>
/// Going from one sheet to another counts as a show: with A shown, showing B calls the show
/// callbacks with (B, A) and no hide callback. The exit is null when no sheet was shown before.
/// </summary>
public static class SheetContainerExtensions
{
    public static void AddCallbackReceiver(this SheetContainer self,
        Action<(Sheet enter, Sheet? exit)>? onBeforeShow = null, Action<(Sheet enter, Sheet? exit)>? onAfterShow = null,
        Action<Sheet>? onBeforeHide = null, Action<Sheet>? onAfterHide = null) =>
        self.AddCallbackReceiver(new AnonymousSheetContainerCallbackReceiver(
            onBeforeShow, onAfterShow, onBeforeHide, onAfterHide));
}

/// Lets a callback hear only of one screen.
static class OneScreen
{
    /// <summary>
    /// Serves the pushes: if B is pushed over A, the move is (B, A), so B's callback gets A and one
    /// for A stays silent. The wrapper itself is not null even without a callback.
    /// </summary>
    internal static Action<(T? enter, T? exit)> Entering<T>(T screen, Action<T?>? callback) where T : UIScreen =>
        move =>
        {
            // Compares identity, so two screens made from one template are told apart.
            if (ReferenceEquals(move.enter, screen)) callback?.Invoke(move.exit);
        };

    /// <summary>
    /// Serves the pops: when B goes and uncovers A, B's callback gets A, and one for A stays
    /// silent.
    /// </summary>
    internal static Action<(T? enter, T? exit)> Leaving<T>(T screen, Action<T?>? callback) where T : UIScreen =>
        move =>
        {
            if (ReferenceEquals(move.exit, screen)) callback?.Invoke(move.enter);
        };
}
