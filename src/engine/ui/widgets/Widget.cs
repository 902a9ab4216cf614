namespace Lavafall.Engine;

/// Base of everything in the interface that the player uses. It knows whether it can be used, is pressed or focused;
/// `WidgetLook` and the game's own components show it.
public abstract class Widget : Component
{
    [Designer] bool interactable = true;
    [Designer] Graphic? targetGraphic;

    /// The own switch; groups above may forbid it too.
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            if (!value) IsPressed = false;
            StateChanged?.Invoke();
        }
    }

    public bool IsInteractable => IsActiveAndEnabled && interactable && CanvasGroup.Allows(Transform);
    public bool IsPressed { get; private set; }
    public bool IsFocused { get; private set; }

    /// The picture that stands for the whole widget.
    public Graphic? TargetGraphic
    {
        get => targetGraphic.Alive() ?? GetComponent<Graphic>();
        set => targetGraphic = value;
    }

    internal event Action? StateChanged;

    /// Space or Enter while it is focused: the same messages as from a tap.
    internal virtual void PressByKey()
    {
        var message = new PointerEvent { ScreenPosition = Canvas.ToScreen(Center) };
        message.PressPosition = message.ScreenPosition;
        var route = Runtime.Current.Input.Route;
        foreach (var step in (ReadOnlySpan<PointerHook>)[PointerHook.Press, PointerHook.Release, PointerHook.Click])
            route.Call(SceneObject, step, message);
    }

    /// Gets keys before anybody else while focused. True: it was for this widget.
    internal virtual bool TakeKey(Key key, KeyModifiers with) => false;
    internal virtual void TakeText(string text) { }

    /// Whether Tab stops here.
    internal virtual bool TakesFocus => IsInteractable;

    internal Vector2 Center => Transform.TransformPoint(((UIRect)Transform).Rect.Center);

    internal void SetFocused(bool focused)
    {
        if (IsFocused == focused) return;
        IsFocused = focused;
        WhenFocusChanged();
        StateChanged?.Invoke();
    }

    private protected virtual void WhenFocusChanged() { }

    protected internal override void OnPointerPress(PointerEvent pointer)
    {
        if (IsInteractable) SetPressed(true);
    }

    protected internal override void OnPointerRelease(PointerEvent pointer) => SetPressed(false);
    protected internal override void OnPointerLeave(PointerEvent pointer) => SetPressed(false);

    protected internal override void OnDisabled()
    {
        SetPressed(false);
        Runtime.Current.Input.Focus.Leave(this);
    }

    void SetPressed(bool pressed)
    {
        if (IsPressed == pressed) return;
        IsPressed = pressed;
        StateChanged?.Invoke();
    }
}
