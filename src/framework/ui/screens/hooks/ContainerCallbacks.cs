/*
 * Defines how outsiders watch the transitions of a container, and gives ready receivers built from
 * plain delegates. A container calls the interface methods; the anonymous classes pass each call
 * on to an event, with the two screens packed in one tuple. Popups and pages share a generic base,
 * while sheets have their own pair of show and hide calls.
 */
namespace Orvane.UI;

// Told of every transition of a container, with the screen that enters and the one that leaves, if there are such.
// Components on the container's own object that implement these are told without being added.

public interface IStackContainerCallbackReceiver<T> where T : UIScreen
{
    /// <summary>
    /// In StackContainer this comes after the new screen has loaded but before it is stacked;
    /// exitScreen is null on an empty stack. An exception here abandons the push, and the new
    /// screen is discarded.
    /// </summary>
    void BeforePush(T? enterScreen, T? exitScreen);
    /// <summary>
    /// The stack has changed by now, but a covered screen that isn't kept is destroyed only
    /// afterwards, so exitScreen can still be used.
    /// </summary>
    void AfterPush(T? enterScreen, T? exitScreen);
    /// <summary>
    /// Called once per pop, even for several screens: exitScreen is the former top, and enterScreen
    /// is the one that will be on top, or null if none remains.
    /// </summary>
    void BeforePop(T? enterScreen, T? exitScreen);
    void AfterPop(T? enterScreen, T? exitScreen);
}

public interface IPopupContainerCallbackReceiver : IStackContainerCallbackReceiver<Popup>;

public interface IPageContainerCallbackReceiver : IStackContainerCallbackReceiver<Page>;

/// <summary>
/// Hiding names only the sheet that goes, since none takes its place; showing has an enterSheet and
/// perhaps an exitSheet.
/// </summary>
public interface ISheetContainerCallbackReceiver
{
    void BeforeShow(Sheet enterSheet, Sheet? exitSheet);
    void AfterShow(Sheet enterSheet, Sheet? exitSheet);
    void BeforeHide(Sheet exitSheet);
    void AfterHide(Sheet exitSheet);
}

public abstract class AnonymousStackContainerCallbackReceiver<T> : IStackContainerCallbackReceiver<T>
    where T : UIScreen
{
    private protected AnonymousStackContainerCallbackReceiver(
        Action<(T? enter, T? exit)>? onBeforePush, Action<(T? enter, T? exit)>? onAfterPush,
        Action<(T? enter, T? exit)>? onBeforePop, Action<(T? enter, T? exit)>? onAfterPop)
    {
        // A null delegate adds nothing, so callers pass only what they need, and more handlers can
        // be added later through the events.
        OnBeforePush += onBeforePush;
        OnAfterPush += onAfterPush;
        OnBeforePop += onBeforePop;
        OnAfterPop += onAfterPop;
    }

    public event Action<(T? enter, T? exit)>? OnAfterPop;
    public event Action<(T? enter, T? exit)>? OnAfterPush;
    public event Action<(T? enter, T? exit)>? OnBeforePop;
    public event Action<(T? enter, T? exit)>? OnBeforePush;

    /// <summary>
    /// Handlers run synchronously, so an exception from one goes back to the container in the
    /// middle of its transition.
    /// </summary>
    public void BeforePush(T? enterScreen, T? exitScreen) => OnBeforePush?.Invoke((enterScreen, exitScreen));
    public void AfterPush(T? enterScreen, T? exitScreen) => OnAfterPush?.Invoke((enterScreen, exitScreen));
    public void BeforePop(T? enterScreen, T? exitScreen) => OnBeforePop?.Invoke((enterScreen, exitScreen));
    public void AfterPop(T? enterScreen, T? exitScreen) => OnAfterPop?.Invoke((enterScreen, exitScreen));
}

public sealed class AnonymousPopupContainerCallbackReceiver(
    Action<(Popup? enter, Popup? exit)>? onBeforePush = null, Action<(Popup? enter, Popup? exit)>? onAfterPush = null,
    Action<(Popup? enter, Popup? exit)>? onBeforePop = null, Action<(Popup? enter, Popup? exit)>? onAfterPop = null)
    : AnonymousStackContainerCallbackReceiver<Popup>(onBeforePush, onAfterPush, onBeforePop, onAfterPop),
        IPopupContainerCallbackReceiver;

public sealed class AnonymousPageContainerCallbackReceiver(
    Action<(Page? enter, Page? exit)>? onBeforePush = null, Action<(Page? enter, Page? exit)>? onAfterPush = null,
    Action<(Page? enter, Page? exit)>? onBeforePop = null, Action<(Page? enter, Page? exit)>? onAfterPop = null)
    : AnonymousStackContainerCallbackReceiver<Page>(onBeforePush, onAfterPush, onBeforePop, onAfterPop),
        IPageContainerCallbackReceiver;

/// <summary>
/// Stands apart from the generic base because its hide events carry a single sheet, not a pair.
/// </summary>
public sealed class AnonymousSheetContainerCallbackReceiver : ISheetContainerCallbackReceiver
{
    public AnonymousSheetContainerCallbackReceiver(
        Action<(Sheet enter, Sheet? exit)>? onBeforeShow = null, Action<(Sheet enter, Sheet? exit)>? onAfterShow = null,
        Action<Sheet>? onBeforeHide = null, Action<Sheet>? onAfterHide = null)
    {
        OnBeforeShow += onBeforeShow;
        OnAfterShow += onAfterShow;
        OnBeforeHide += onBeforeHide;
        OnAfterHide += onAfterHide;
    }

    public event Action<(Sheet enter, Sheet? exit)>? OnBeforeShow;
    public event Action<(Sheet enter, Sheet? exit)>? OnAfterShow;
    public event Action<Sheet>? OnBeforeHide;
    public event Action<Sheet>? OnAfterHide;

    public void BeforeShow(Sheet enterSheet, Sheet? exitSheet) => OnBeforeShow?.Invoke((enterSheet, exitSheet));
    public void AfterShow(Sheet enterSheet, Sheet? exitSheet) => OnAfterShow?.Invoke((enterSheet, exitSheet));
    public void BeforeHide(Sheet exitSheet) => OnBeforeHide?.Invoke(exitSheet);
    public void AfterHide(Sheet exitSheet) => OnAfterHide?.Invoke(exitSheet);
}
