namespace Orvane.UI;

/// A modal screen over the others. What it covers stays visible below it.
public class Popup : StackScreen, IPopupLifecycleEvent
{
    [Designer] bool useTemplateNameAsId = true;
    [Designer] PopupTransitionContainer animationContainer = new();

    public PopupTransitionContainer AnimationContainer => animationContainer;

    /// None while another popup comes or goes above this one.
    public PopupTransitionType? TransitionAnimationType => Move switch
    {
        ScreenMove.PushEnter => PopupTransitionType.Enter,
        ScreenMove.PopExit => PopupTransitionType.Exit,
        _ => null,
    };

    private protected override bool NameIsId => useTemplateNameAsId;
    private protected override bool InitializesInTurn => true;
    private protected override bool SleepsAway => false;

    private protected override bool IsSeenMoving(ScreenMove move) =>
        move is ScreenMove.PushEnter or ScreenMove.PopExit;

    private protected override ITransitionAnimation GetAnimation(ScreenMove move, string? partnerId) =>
        animationContainer.GetAnimation(move.Enters(), partnerId)
        ?? DefaultTransitionSetting.GetDefaultPopupTransition(move.Enters());

    /// Hooks of a lower priority come first; the popup's own ones have 0.
    public void AddLifecycleEvent(IPopupLifecycleEvent lifecycleEvent, int priority) =>
        AddHooks(lifecycleEvent, priority);
    public void RemoveLifecycleEvent(IPopupLifecycleEvent lifecycleEvent) => RemoveHooks(lifecycleEvent);
}

/// A popup with its view. Most popups of the game need no more than `class ShopPopup : Popup<ShopView>;`.
public abstract class Popup<T> : Popup where T : View
{
    [Designer] protected T view;

    public T View => view;

    private protected override Task InitializeView() => InitializeView(view);
}

public enum PopupTransitionType { Enter = 0, Exit = 1 }
