namespace Orvane.UI;

/// A full screen. The next page takes its place and, when that is popped, gives it back.
public class Page : StackScreen, IPageLifecycleEvent
{
    [Designer] bool useTemplateNameAsId = true;
    [Designer] int order;
    [Designer] PageTransitionContainer animationContainer = new();

    public PageTransitionType? TransitionType => (PageTransitionType?)Move;

    private protected override bool NameIsId => useTemplateNameAsId;
    private protected override int Order => order;

    private protected override ITransitionAnimation GetAnimation(ScreenMove move, string? partnerId) =>
        animationContainer.GetAnimation(move.IsPush(), move.Enters(), partnerId)
        ?? DefaultTransitionSetting.GetDefaultPageTransition(move.IsPush(), move.Enters());

    /// Hooks of a lower priority come first; the page's own ones have 0.
    public void AddLifecycleEvent(IPageLifecycleEvent lifecycleEvent, int priority) =>
        AddHooks(lifecycleEvent, priority);
    public void RemoveLifecycleEvent(IPageLifecycleEvent lifecycleEvent) => RemoveHooks(lifecycleEvent);
}

/// A page with its view.
public abstract class Page<T> : Page where T : View
{
    [Designer] protected T view;

    public T View => view;

    private protected override Task InitializeView() => InitializeView(view);
}

public enum PageTransitionType { PushEnter = 0, PushExit = 1, PopEnter = 2, PopExit = 3 }
