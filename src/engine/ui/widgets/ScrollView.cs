namespace Lavafall.Engine;

/// Moves a large content behind its own rectangle: with the finger, on by itself after a throw, back by a spring
/// when it was pulled beyond its end. Put a `Mask` on the same object to hide what sticks out.
public sealed class ScrollView : Component, IGrabbed, IWheeled
{
    const float WheelLine = 120;
    const float SpringSeconds = 0.1f;
    const float Rest = 1;

    [Designer] UIRect content;
    [Designer] bool horizontal, vertical = true;
    [Designer] bool elastic = true;

    /// The part of its speed that the content keeps after a second.
    [Designer] float glide = 0.135f;
    [Designer] ScrollBar? horizontalBar, verticalBar;
    [Designer] readonly BoundCalls<Vector2> onChanged = new();

    bool held;
    Vector2 pulledFrom, pressedAt, lastPlace;
    Vector4 told;

    /// Raised with the normalized position whenever the content has moved.
    public BoundCalls<Vector2> OnChanged => onChanged;
    public UIRect Content { get => content; set => content = value; }
    public Vector2 Velocity { get; set; }
    public ScrollBar? VerticalBar => verticalBar;

    /// From (0, 0), left and bottom, to (1, 1).
    public Vector2 NormalizedPosition
    {
        get => new(Normalized(0), Normalized(1));
        set
        {
            SetNormalized(0, value.X);
            SetNormalized(1, value.Y);
        }
    }

    public float HorizontalNormalizedPosition { get => Normalized(0); set => SetNormalized(0, value); }
    public float VerticalNormalizedPosition { get => Normalized(1); set => SetNormalized(1, value); }

    UIRect View => (UIRect)Transform;

    protected internal override void WhenCreated()
    {
        horizontalBar.Alive()?.OnChanged.Add(at => SetNormalized(0, at));
        verticalBar.Alive()?.OnChanged.Add(at => SetNormalized(1, at));
    }

    protected internal override void WhenDisabled() => (held, Velocity) = (false, Vector2.Zero);

    void IGrabbed.Grabbed()
    {
        held = false;
        Velocity = Vector2.Zero;
    }

    protected internal override void WhenPointerDrag(PointerEvent pointer)
    {
        var at = View.InverseTransformPoint(pointer.WorldPosition);
        if (!held)
        {
            held = true;
            pulledFrom = content.AnchoredPosition;
            pressedAt = at;
            lastPlace = pulledFrom;
        }
        var place = pulledFrom + (at - pressedAt) * Directions;
        for (var axis = 0; axis < 2; axis++)
        {
            var beyond = Beyond(axis, place[axis] - content.AnchoredPosition[axis]);
            if (beyond == 0) continue;
            place[axis] -= beyond;
            if (elastic) place[axis] += Stretch(beyond, View.Size[axis]);
        }
        content.AnchoredPosition = place;
    }

    protected internal override void WhenPointerDragEnd(PointerEvent pointer) => held = false;

    void IWheeled.Turned(Vector2 lines)
    {
        var way = -WheelLine * Directions * (vertical ? lines : new(lines.X + lines.Y, 0));
        for (var axis = 0; axis < 2; axis++) way[axis] -= Beyond(axis, way[axis]);
        Velocity = Vector2.Zero;
        content.AnchoredPosition += way;
    }

    protected internal override void EachLateFrame()
    {
        var seconds = Time.UnscaledDelta;
        if (content == null || seconds <= 0) return;
        if (held)
        {
            var speed = (content.AnchoredPosition - lastPlace) / seconds;
            Velocity = Vector2.Lerp(Velocity, speed, Math.Min(1, seconds * 10));
        }
        else GoOn(seconds);
        lastPlace = content.AnchoredPosition;
        Tell();
    }

    void GoOn(float seconds)
    {
        var (place, speed) = (content.AnchoredPosition, Velocity);
        for (var axis = 0; axis < 2; axis++)
        {
            var beyond = Beyond(axis, 0);
            if (beyond != 0 && Directions[axis] != 0)
            {
                place[axis] -= elastic ? beyond * (1 - MathF.Exp(-seconds / SpringSeconds)) : beyond;
                if (MathF.Abs(beyond) < 0.5f) place[axis] = content.AnchoredPosition[axis] - beyond;
                speed[axis] = 0;
            }
            else if (speed[axis] != 0)
            {
                speed[axis] *= MathF.Pow(glide, seconds);
                if (MathF.Abs(speed[axis]) < Rest) speed[axis] = 0;
                place[axis] += speed[axis] * seconds;
            }
        }
        content.AnchoredPosition = place;
        Velocity = speed;
    }

    void Tell()
    {
        var now = new Vector4(content.AnchoredPosition, Hidden(0), Hidden(1));
        if (now == told) return;
        told = now;
        ShowBar(horizontalBar, 0);
        ShowBar(verticalBar, 1);
        onChanged.Invoke(NormalizedPosition);
    }

    void ShowBar(ScrollBar? bar, int axis)
    {
        if (bar == null) return;
        var (view, length) = (View.Size[axis], Length(axis));
        bar.Set(Math.Clamp(Normalized(axis), 0, 1), length <= view ? 1 : Math.Max(0.08f, view / length));
    }

    Vector2 Directions => new(horizontal ? 1 : 0, vertical ? 1 : 0);
    float Hidden(int axis) => Length(axis) - View.Size[axis];
    float Length(int axis) => content.Size[axis] * MathF.Abs(content.LocalScale.XY()[axis]);

    /// How far the content's lower corner lies from the view's one.
    float Start(int axis) =>
        content.LocalPosition.XY()[axis] - content.Pivot[axis] * Length(axis) - View.Rect.Min[axis];

    /// How far the content would be beyond its place after a step. Short content stays at the top or the left.
    float Beyond(int axis, float step)
    {
        var start = Start(axis) + step;
        var room = View.Size[axis] - Length(axis);
        if (room >= 0) return start - (axis == 0 ? 0 : room);
        return start > 0 ? start : start < room ? start - room : 0;
    }

    static float Stretch(float beyond, float view) =>
        MathF.Sign(beyond) * (1 - 1 / (MathF.Abs(beyond) * 0.55f / view + 1)) * view;

    float Normalized(int axis)
    {
        var hidden = Hidden(axis);
        return hidden <= 0 ? axis == 0 ? 0 : 1 : -Start(axis) / hidden;
    }

    void SetNormalized(int axis, float value)
    {
        var hidden = Hidden(axis);
        if (hidden <= 0) return;
        var place = content.AnchoredPosition;
        place[axis] += -value * hidden - Start(axis);
        content.AnchoredPosition = place;
        Velocity = Vector2.Zero;
    }
}
