namespace Orvane.SceneFlow;

/// Home's popups, one at a time. What the player wishes while one is open waits until it has closed.
public class HomePopups : GameComponent, IPopupContainerCallbackReceiver
{
    readonly FeatureVisit visit = new();
    HomeButton? opener;
    int openIndex;
    Action? wish;

    /// The last popup has closed, or none could be opened.
    public event Action? Closed;

    PopupContainer Container => Need<PopupContainer>();

    /// A popup is open, comes or goes.
    public bool IsBusy => Container.IsInTransition || Container.Popups.Count > 0;

    /// At once, or when the open popups have closed. The last wish counts.
    public void WhenFree(Action action)
    {
        if (IsBusy) wish = action;
        else action();
    }

    /// `button` tells how. A popup without a button at home is not counted.
    public void Open(string template, HomeButton? button)
    {
        opener = button;
        if (button is { Feature: not "" }) openIndex = visit.Open(button.Feature);
        var push = Container.Push(template, playAnimation: true,
            onLoad: (_, popup) => button.Alive()?.WhenOpened(popup));
        push.OnTerminate += () =>
        {
            if (push.HasError && this != null && !IsBusy) End();
        };
    }

    void IStackContainerCallbackReceiver<Popup>.AfterPop(Popup? enterScreen, Popup? exitScreen)
    {
        if (enterScreen == null) End();
    }

    void IStackContainerCallbackReceiver<Popup>.BeforePush(Popup? enterScreen, Popup? exitScreen) { }
    void IStackContainerCallbackReceiver<Popup>.AfterPush(Popup? enterScreen, Popup? exitScreen) { }
    void IStackContainerCallbackReceiver<Popup>.BeforePop(Popup? enterScreen, Popup? exitScreen) { }

    void End()
    {
        if (opener is { Feature: not "" }) visit.Close(opener.Feature, openIndex);
        var (from, next) = (opener, wish);
        (opener, wish) = (null, null);
        from.Alive()?.WhenClosed();
        Closed?.Invoke();
        next?.Invoke();
    }
}
