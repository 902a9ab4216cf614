/*
 * Keeps an on/off state and shows it by switching two objects and sliding a knob between anchors 0
 * and 1. A click goes through IsOn, which tells listeners after SetSilently has stored and shown
 * the state.
 */
namespace Lavafall.Engine;

/// On or off. Shows one of two objects, or moves a knob.
public sealed class Toggle : Widget
{
    const float KnobSeconds = 0.14f;

    [Designer] bool isOn;
    [Designer] SceneObject? shownWhenOn, shownWhenOff;
    [Designer] UIRect? knob;
    [Designer] readonly BoundCalls<bool> onChanged = new();
    Tween slide;

    public BoundCalls<bool> OnChanged => onChanged;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            SetSilently(value);
            onChanged.Invoke(value);
        }
    }

    /// For showing a saved state.
    public void SetSilently(bool on)
    {
        isOn = on;
        Show(animated: IsActiveAndEnabled);
    }

    /// <summary>
    /// The knob jumps to its place, as no change happened that a slide could show.
    /// </summary>
    protected internal override void OnEnabled() => Show(animated: false);

    protected internal override void OnPointerClick(PointerEvent pointer)
    {
        if (IsInteractable) IsOn = !isOn;
    }

    void Show(bool animated)
    {
        shownWhenOn.Alive()?.SetActive(isOn);
        shownWhenOff.Alive()?.SetActive(!isOn);
        if (knob == null) return;
        // A slide still under way would go on moving the knob against the new one, which starts
        // from wherever the knob is now.
        slide.Stop();
        var to = isOn ? 1f : 0;
        if (animated)
            slide = Tween.Custom(knob.AnchorMin.X, to, new(KnobSeconds) { Unscaled = true }, PlaceKnob, this);
        else PlaceKnob(to);
    }

    void PlaceKnob(float at) =>
        knob!.SetAnchors(knob.AnchorMin with { X = at }, knob.AnchorMax with { X = at });
}
