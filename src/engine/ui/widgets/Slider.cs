/*
 * Maps a place along the bar to a number between min and max, and back to the anchors of fill and
 * knob. Presses and drags pass through NormalizedValue, arrow keys change Value directly. Both end
 * in SetSilently, which rounds, clamps, stores and redraws before onChanged is invoked.
 */
namespace Lavafall.Engine;

/// A value chosen by dragging a knob along a bar, from left to right. The knob's parent is the way it can go.
public sealed class Slider : Widget
{
    [Designer] float value, min, max = 1;
    [Designer] bool wholeNumbers;
    [Designer] UIRect? fill, knob;
    [Designer] readonly BoundCalls<float> onChanged = new();

    public BoundCalls<float> OnChanged => onChanged;
    public float Min { get => min; set => SetRange(value, max); }
    public float Max { get => max; set => SetRange(min, value); }

    public float Value
    {
        get => value;
        set
        {
            if (SetSilently(value)) onChanged.Invoke(this.value);
        }
    }

    public float NormalizedValue
    {
        // An empty range would divide by zero, so the knob then stands at the left.
        get => max == min ? 0 : (value - min) / (max - min);
        set => Value = min + (max - min) * value;
    }

    /// For showing a saved state. False when nothing changes.
    public bool SetSilently(float wanted)
    {
        // Math.Clamp throws when its lower bound is the greater one, so the ends are sorted and
        // min may exceed max.
        wanted = Math.Clamp(wholeNumbers ? MathF.Round(wanted) : wanted, Math.Min(min, max), Math.Max(min, max));
        if (value == wanted) return false;
        value = wanted;
        Show();
        return true;
    }

    protected internal override void OnEnabled() => Show();

    protected internal override void OnPointerPress(PointerEvent pointer)
    {
        base.OnPointerPress(pointer);
        Follow(pointer);
    }

    protected internal override void OnPointerDrag(PointerEvent pointer) => Follow(pointer);

    /// A finger that slips off the thin bar still holds the knob.
    protected internal override void OnPointerLeave(PointerEvent pointer) { }

    internal override bool TakeKey(Key key, KeyModifiers with)
    {
        if (key is not (Key.Left or Key.Right)) return false;
        var step = wholeNumbers ? 1 : (max - min) / 10;
        // At the end of the range the clamp keeps the value, but the key still counts as used.
        Value += key == Key.Right ? step : -step;
        return true;
    }

    void SetRange(float newMin, float newMax)
    {
        (min, max) = (newMin, newMax);
        // The same value stands elsewhere in a new range: 5 lies at 0.5 between 0 and 10, at 0.25
        // between 0 and 20.
        Show();
    }

    void Follow(PointerEvent pointer)
    {
        if (!IsInteractable) return;
        var way = (UIRect)(knob.Alive()?.Parent ?? Transform);
        var rect = way.Rect;
        var at = way.InverseTransformPoint(pointer.WorldPosition).X;
        // With a left edge of -100 and a width of 200, a pointer at 50 gives 0.75. Without a width
        // the value stays.
        if (rect.Width > 0) NormalizedValue = (at - rect.X) / rect.Width;
    }

    void Show()
    {
        var at = NormalizedValue;
        if (fill != null) fill.AnchorMax = fill.AnchorMax with { X = at };
        if (knob != null) knob.SetAnchors(knob.AnchorMin with { X = at }, knob.AnchorMax with { X = at });
    }
}
