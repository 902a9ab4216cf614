namespace Lavafall.Engine;

/// Moves a large content behind its own rectangle: with the finger, on by itself after a throw, back by a spring
/// when it was pulled beyond its end. Put a `Mask` on the same object to hide what sticks out.
public sealed class ScrollView : Component, IGrabbed, IWheeled
{
    const float WheelLine = 120;
    const float ThrowSeconds = 0.03f;

    /// From this speed on, in units a second, a touch only stops the content: nobody can aim at a row that flies by.
    const float Rolling = 200;

    [Designer] UIRect content;
    [Designer] bool horizontal, vertical = true;
    [Designer] bool elastic = true;

    /// The part of its speed that the content keeps after a second.
    [Designer] float glide = 0.135f;
    [Designer] ScrollBar? horizontalBar, verticalBar;

    /// Lies over the lower edge, in the colour of the ground, as long as there is more below: a row that is cut by the edge
    /// sinks into the ground.
    [Designer] Graphic? fade;
    [Designer] readonly BoundCalls<Vector2> onChanged = new();

    /// The finger that pulls; another one that comes to it doesn't count.
    int? holder;
    bool pulled;
    Vector2 pulledFrom, pressedAt, lastPlace;

    /// What is left of the way that the wheel has asked for.
    Vector2 asked;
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

    protected internal override void OnCreated()
    {
        horizontalBar.Alive()?.OnChanged.Add(at => SetNormalized(0, at));
        verticalBar.Alive()?.OnChanged.Add(at => SetNormalized(1, at));
    }

    protected internal override void OnDisabled() => Stop();

    bool IGrabbed.Grabbed()
    {
        var wasRolling = Velocity.Length() > Rolling;
        Stop();
        return wasRolling;
    }

    bool IGrabbed.Follows(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y) ? horizontal : vertical;

    protected internal override void OnPointerDrag(PointerEvent pointer)
    {
        var at = View.InverseTransformPoint(pointer.WorldPosition);
        if (holder == null)
        {
            holder = pointer.Finger;
            pulledFrom = content.AnchoredPosition;
            pressedAt = at;
            lastPlace = pulledFrom;
        }
        if (holder != pointer.Finger) return;
        pulled = true;
        var place = pulledFrom + (at - pressedAt) * Directions;
        for (var axis = 0; axis < 2; axis++)
        {
            var beyond = Beyond(axis, place[axis] - content.AnchoredPosition[axis]);
            if (beyond == 0) continue;
            place[axis] -= beyond;
            if (elastic) place[axis] += ScrollMotion.Stretch(beyond, View.Size[axis]);
        }
        content.AnchoredPosition = place;
    }

    protected internal override void OnPointerDragEnd(PointerEvent pointer)
    {
        if (holder == pointer.Finger) holder = null;
    }

    void IWheeled.Turned(Vector2 lines)
    {
        asked -= WheelLine * Directions * (vertical ? lines : new(lines.X + lines.Y, 0));
        for (var axis = 0; axis < 2; axis++) asked[axis] -= Beyond(axis, asked[axis]);
        Velocity = Vector2.Zero;
    }

    protected internal override void LateTick()
    {
        var seconds = Time.UnscaledDelta;
        if (content == null || seconds <= 0) return;
        // The last pull may come together with the release.
        if (holder != null || pulled) FollowFinger(seconds);
        else GoOn(seconds);
        pulled = false;
        lastPlace = content.AnchoredPosition;
        Tell();
    }

    /// A throw goes on at the speed of the last few frames: of one alone it would be a matter of luck.
    void FollowFinger(float seconds)
    {
        var speed = (content.AnchoredPosition - lastPlace) / seconds;
        Velocity = Vector2.Lerp(speed, Velocity, MathF.Exp(-seconds / ThrowSeconds));
    }

    void GoOn(float seconds)
    {
        var (place, speed) = (content.AnchoredPosition, Velocity);
        for (var axis = 0; axis < 2; axis++)
        {
            if (Directions[axis] == 0) continue;
            var beyond = Beyond(axis, 0);
            var rolled = ScrollMotion.Roll(asked[axis], seconds);
            (var way, speed[axis]) = beyond == 0 ? ScrollMotion.Glide(speed[axis], glide, seconds)
                : elastic ? ScrollMotion.Spring(beyond, speed[axis], seconds) : (-beyond, 0);
            place[axis] += way + rolled;
            asked[axis] -= rolled;
        }
        content.AnchoredPosition = place;
        Velocity = speed;
    }

    void Stop()
    {
        holder = null;
        Velocity = asked = Vector2.Zero;
    }

    void Tell()
    {
        var now = new Vector4(content.AnchoredPosition, Hidden(0), Hidden(1));
        if (now == told) return;
        told = now;
        ShowBar(horizontalBar, 0);
        ShowBar(verticalBar, 1);
        if (fade != null) fade.Alpha = Math.Clamp(-Start(1) / fade.Rect.Size.Y, 0, 1);
        onChanged.Invoke(NormalizedPosition);
    }

    /// Where everything is in view, there is nothing to move.
    void ShowBar(ScrollBar? bar, int axis)
    {
        if (bar == null) return;
        var isNeeded = Hidden(axis) > 0;
        bar.SceneObject.SetActive(isNeeded);
        if (isNeeded) bar.Set(Math.Clamp(Normalized(axis), 0, 1), Math.Max(0.08f, View.Size[axis] / Length(axis)));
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
        Velocity = asked = Vector2.Zero;
    }
}
