using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Shows the state of the widget on its object by other pictures. What lies on a pressed button goes down with it.
public sealed class WidgetLook : Component
{
    /// Some buttons are locked for a moment after a click; that must not flicker.
    const float GreySeconds = 0.3f;

    [Designer] Sprite? pressed, disabled, focused;
    [Designer] UIRect? face;
    [Designer] float pressDepth;
    Sprite? normal;
    Widget? widget;
    Vector2 faceRest;
    Tween greyLater;
    double seenSince;

    protected internal override void OnCreated()
    {
        widget = GetComponent<Widget>();
        normal = (widget?.TargetGraphic as Image)?.Sprite;
        if (face != null) faceRest = face.AnchoredPosition;
    }

    protected internal override void OnEnabled()
    {
        if (widget == null) return;
        widget.StateChanged += Follow;
        seenSince = Runtime.Current.Clock.UnscaledNow;
        Show(widget.Interactable);
    }

    protected internal override void OnDisabled()
    {
        greyLater.Stop();
        if (widget is not null) widget.StateChanged -= Follow;
    }

    void Follow()
    {
        greyLater.Stop();
        // Nobody has seen it in its colour yet.
        var isNew = seenSince == Runtime.Current.Clock.UnscaledNow;
        Show(usable: !isNew || widget!.Interactable);
        if (!isNew && !widget!.Interactable)
            greyLater = Tween.Delay(GreySeconds, () => Show(usable: false), this, unscaled: true);
    }

    void Show(bool usable)
    {
        if (widget?.TargetGraphic is Image image)
            image.Sprite = !usable && disabled != null ? disabled : widget.IsPressed && pressed != null ? pressed
                : widget.IsFocused && focused != null ? focused : normal;
        if (face != null) face.AnchoredPosition = faceRest - new Vector2(0, widget!.IsPressed ? pressDepth : 0);
    }
}
