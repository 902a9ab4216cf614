namespace Orvane.UI;

/// One of several contents of the same place, as under tabs. It lives as long as its container and sleeps unshown.
public class Sheet : UIScreen, ISheetLifecycleEvent
{
    [Designer] int order;
    [Designer] SheetTransitionContainer animationContainer = new();

    public SheetTransitionContainer AnimationContainer => animationContainer;

    public SheetTransitionType? TransitionAnimationType =>
        Move is { } move ? move.Enters() ? SheetTransitionType.Enter : SheetTransitionType.Exit : null;

    private protected override int Order => order;

    private protected override ITransitionAnimation GetAnimation(ScreenMove move, string? partnerId) =>
        animationContainer.GetAnimation(move.Enters(), partnerId)
        ?? DefaultTransitionSetting.GetDefaultSheetTransition(move.Enters());

    public virtual Task Initialize() => InitializeViewIn(ViewInitMode.Initialize);
    public virtual Task WillEnter() => InitializeViewIn(ViewInitMode.BeforeFirstEnter);
    public virtual void DidEnter() { }
    public virtual Task WillExit() => Task.CompletedTask;
    public virtual void DidExit() { }

    /// Only for whoever releases a sheet by hand: a container destroys its sheets without it.
    public virtual Task Cleanup() => Task.CompletedTask;

    /// Hooks of a lower priority come first; the sheet's own ones have 0.
    public void AddLifecycleEvent(ISheetLifecycleEvent lifecycleEvent, int priority) =>
        AddHooks(lifecycleEvent, priority);
    public void RemoveLifecycleEvent(ISheetLifecycleEvent lifecycleEvent) => RemoveHooks(lifecycleEvent);

    internal override AsyncProcessHandle AfterLoad()
    {
        SceneObject.SetActive(false);
        return base.AfterLoad();
    }
}

/// A sheet with its view, which is initialized when the sheet is shown for the first time.
public abstract class Sheet<T> : Sheet where T : View
{
    [Designer] protected T view;

    public T View => view;

    private protected override Task InitializeView() => InitializeView(view);
}

public enum SheetTransitionType { Enter = 0, Exit = 1 }
