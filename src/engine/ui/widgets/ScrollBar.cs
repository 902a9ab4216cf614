/*
 * Turns presses and drags into a value from 0 to 1 and shows it by moving the handle's anchors.
 * Pointer input runs through Follow to Value, which stores by Set and then invokes onChanged.
 * ScrollView calls Set directly, so its own movement doesn't come back to it as a change. A press
 * sets the grip that later drags rely on.
 */
namespace Lavafall.Engine;

/// Shows which part of something long is seen, and moves it. Value 0 is the left or the bottom end, 1 the other one.
public sealed class ScrollBar : Widget
{
    [Designer] UIRect handle;
    [Designer] bool horizontal;
    [Designer] float value = 1, size = 0.2f;
    [Designer] readonly BoundCalls<float> onChanged = new();
    float grip;

    public BoundCalls<float> OnChanged => onChanged;

    public float Value
    {
        get => value;
        set
        {
            if (Set(Math.Clamp(value, 0, 1), size)) onChanged.Invoke(this.value);
        }
    }

    /// The handle's part of the bar.
    public float Size { get => size; set => Set(this.value, Math.Clamp(value, 0, 1)); }

    int Axis => horizontal ? 0 : 1;

    /// Without telling anybody. False when nothing changes.
    internal bool Set(float newValue, float newSize)
    {
        if (value == newValue && size == newSize) return false;
        (value, size) = (newValue, newSize);
        Show();
        return true;
    }

    protected internal override void OnEnabled() => Show();

    protected internal override void OnPointerPress(PointerEvent pointer)
    {
        base.OnPointerPress(pointer);
        var at = PartAt(pointer);
        var start = value * (1 - size);
        var onHandle = at >= start && at <= start + size;
        // The grabbed point stays under the pointer: pressed at 0.9 with value 1 and size 0.2, the
        // grip is 0.1 and the value stays 1. Beside the handle, its middle comes to the pointer.
        grip = onHandle ? at - start : size / 2;
        Follow(pointer);
    }

    protected internal override void OnPointerDrag(PointerEvent pointer) => Follow(pointer);
    /// <summary>
    /// The base would end the pressed state here, though a drag may leave the bar.
    /// </summary>
    protected internal override void OnPointerLeave(PointerEvent pointer) { }

    void Follow(PointerEvent pointer)
    {
        // A handle that fills the bar has nowhere to go, and 1 - size would divide by zero.
        if (IsInteractable && size < 1) Value = (PartAt(pointer) - grip) / (1 - size);
    }

    float PartAt(PointerEvent pointer)
    {
        var way = (UIRect)(handle.Parent ?? Transform);
        var rect = way.Rect;
        var local = way.InverseTransformPoint(pointer.WorldPosition) - rect.Min;
        return rect.Size[Axis] > 0 ? local[Axis] / rect.Size[Axis] : 0;
    }

    void Show()
    {
        var (min, max) = (handle.AnchorMin, handle.AnchorMax);
        min[Axis] = value * (1 - size);
        max[Axis] = min[Axis] + size;
        handle.SetAnchors(min, max);
    }
}
