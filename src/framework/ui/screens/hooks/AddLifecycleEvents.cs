/*
 * Wraps loose callbacks into one hook object for a popup, page or sheet and registers it with the
 * given priority. Callbacks left out stay null, and the hook object ignores them.
 */
namespace Orvane.UI;

// Hooks a screen with plain callbacks, in one call.

public static class PopupExtensions
{
    /// <summary>
    /// The inner call passes a hook object rather than callbacks, so it doesn't call this method
    /// again. The arguments go on by position and several share a type, so two swapped ones would
    /// still compile; keep their order equal to the constructor's.
    /// </summary>
    public static void AddLifecycleEvent(this Popup self,
        Func<Task>? initialize = null, Func<Task>? onWillPushEnter = null, Action? onDidPushEnter = null,
        Func<Task>? onWillPushExit = null, Action? onDidPushExit = null, Func<Task>? onWillPopEnter = null,
        Action? onDidPopEnter = null, Func<Task>? onWillPopExit = null, Action? onDidPopExit = null,
        Func<Task>? onCleanup = null, int priority = 0) =>
        self.AddLifecycleEvent(new AnonymousPopupLifecycleEvent(initialize, onWillPushEnter, onDidPushEnter,
            onWillPushExit, onDidPushExit, onWillPopEnter, onDidPopEnter, onWillPopExit, onDidPopExit, onCleanup),
            priority);
}

public static class PageExtensions
{
    public static void AddLifecycleEvent(this Page self,
        Func<Task>? initialize = null, Func<Task>? onWillPushEnter = null, Action? onDidPushEnter = null,
        Func<Task>? onWillPushExit = null, Action? onDidPushExit = null, Func<Task>? onWillPopEnter = null,
        Action? onDidPopEnter = null, Func<Task>? onWillPopExit = null, Action? onDidPopExit = null,
        Func<Task>? onCleanup = null, int priority = 0) =>
        self.AddLifecycleEvent(new AnonymousPageLifecycleEvent(initialize, onWillPushEnter, onDidPushEnter,
            onWillPushExit, onDidPushExit, onWillPopEnter, onDidPopEnter, onWillPopExit, onDidPopExit, onCleanup),
            priority);
}

/// <summary>
/// Sheets have one enter and one exit step, with no difference between push and pop, hence the
/// shorter list.
/// </summary>
public static class SheetExtensions
{
    public static void AddLifecycleEvent(this Sheet self, Func<Task>? initialize = null,
        Func<Task>? onWillEnter = null, Action? onDidEnter = null, Func<Task>? onWillExit = null,
        Action? onDidExit = null, Func<Task>? onCleanup = null, int priority = 0) =>
        self.AddLifecycleEvent(new AnonymousSheetLifecycleEvent(
            initialize, onWillEnter, onDidEnter, onWillExit, onDidExit, onCleanup), priority);
}
