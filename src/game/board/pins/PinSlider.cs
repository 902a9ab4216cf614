namespace Lavafall;

/// A slider: a tap sends its knob to the other end of the track, and a finger takes it along. The knob is this object's
/// second child.
public sealed class PinMove : Pin
{
    const float NearEnough = 0.01f;
    /// Of the track. The last bit takes as long as all the rest, and nobody sees it: from here on it may turn round.
    const float NearlyThere = 0.1f;
    /// Shorter ways of a finger are taps.
    const float ShortestDrag = 0.15f;
    /// Units a second.
    const float FastestDrag = 12;
    /// As high as whoever rides on it.
    const float Rider = 2.1f;

    /// Shares of gravity. A lift speeds up no faster going up, and going down, and slows down no faster at the top: who stands on it
    /// keeps his feet on it.
    const float Heave = 3, Sink = 0.8f, Settle = 0.5f;

    /// The assembly of track and pin.
    [Designer] RigidBody parent;
    /// The track.
    [Designer] SpriteRenderer ray;
    [Designer] float offsetX;
    [Designer] float offsetY;
    [Designer] bool isBottom;
    [Designer] float sizeY = 3;
    [Designer] float rotZ;
    [Designer] float sizePin = 3;
    /// A tutorial's hand, gone with the first pull.
    [Designer] SceneObject? hand;

    RigidBody knob;
    SliderBrake brake;
    /// It isn't yet where it belongs. While somebody holds it up it doesn't move, and can turn round.
    bool isUnderWay;
    /// Where the finger has taken it, and where the knob was then; 0 is the lower end of the track, 1 the upper.
    float? taken;
    float knobWhenTaken;
    /// Where a finger that has moved wants it.
    float? wanted;
    /// How far the last step has taken it.
    float pace;

    public override bool? Side => isBottom;
    public override Grip Grip => Grip.Hold;
    public override SceneObject Target => Transform.Children[1].SceneObject;

    /// Where its track lies.
    public Rect Track => ray.Bounds;

    /// All that its pin passes over, from one end to the other, and who stands on a lift.
    public Rect Reach
    {
        get
        {
            var slide = Transform.Children[1];
            var reach = Track;
            foreach (var part in slide.SceneObject.GetComponents<Collider>())
                foreach (var end in (ReadOnlySpan<bool>)[false, true])
                {
                    var way = (EndOfTrack(end) - slide.Position).XY();
                    reach = reach.Encapsulate(part.Bounds with { X = part.Bounds.X + way.X, Y = part.Bounds.Y + way.Y });
                }
            return Track.Height > Track.Width ? Rect.FromCorners(reach.Min, reach.Max + new Vector2(0, Rider)) : reach;
        }
    }

    /// The end of the track where the knob belongs now.
    Vector3 PointCurrent => EndOfTrack(isBottom);

    Vector3 EndOfTrack(bool bottom)
    {
        var reach = ray.Size.Y * 0.5f - offsetY;
        return ray.Transform.TransformPoint(new(-offsetX, bottom ? -reach : reach)).ToVector3();
    }

    /// Whether its knob is nearer to the lower end of the track than this place.
    public bool IsBelow(Vector2 place) => AlongTrack(knob.Transform.Position2D) < AlongTrack(place);

    public override void Move(Vector3 position)
    {
        if (IsMove && MathF.Abs(AlongTrack(knob.Transform.Position2D) - (isBottom ? 0 : 1)) > NearlyThere) return;
        SetOff();
        isBottom = !isBottom;
    }

    /// The knob stays under the finger, as far as the track goes. Let go, it goes to the nearer end.
    public override bool Do(Vector2 finger)
    {
        Select();
        var place = AlongTrack(finger);
        if (taken is not { } start) (taken, knobWhenTaken) = (place, AlongTrack(knob.Transform.Position2D));
        else if (wanted != null || MathF.Abs(place - start) * LengthOfTrack > ShortestDrag)
        {
            if (wanted == null) SetOff();
            wanted = Math.Clamp(knobWhenTaken + place - start, 0, 1);
        }
        return false;
    }

    public override void LetGo()
    {
        base.LetGo();
        if (taken == null) return;
        if (wanted is not { } end) Move(default);
        else isBottom = end < 0.5f;
        taken = wanted = null;
    }

    /// Takes over the sizes that designers chose.
    public void UpdateSize()
    {
        ray.Size = ray.Size with { Y = sizeY };
        if (SR is { } pin) pin.Size = pin.Size with { X = sizePin };
        parent.Transform.Turn = rotZ;
        UpdateModelPosition();
    }

    public void UpdateModelPosition() => parent.Transform.Position = PointCurrent;

    protected override void OnStarted()
    {
        var place = Transform.Children[1];
        knob = place.SceneObject.GetComponent<RigidBody>()
            ?? throw new InvalidOperationException($"{Name}: the knob {place.Name} needs a RigidBody to slide.");
        brake = new(place.SceneObject);
        place.Position = PointCurrent;
    }

    protected override void FixedTick()
    {
        if (!isUnderWay) return;
        var from = knob.Transform.Position2D;
        if (wanted is { } place)
        {
            var way = Vector2.Lerp(EndOfTrack(true).XY(), EndOfTrack(false).XY(), place) - from;
            Slide(from, way * MathF.Min(1, Time.Delta * Gently(way, FastestDrag / MathF.Max(way.Length(), NearEnough))));
            return;
        }
        var to = PointCurrent.XY();
        if (Vector2.Distance(from, to) > NearEnough)
        {
            Slide(from, Steadily((to - from) * Math.Clamp(Time.Delta * Gently(to - from, speed), 0, 1)));
            return;
        }
        knob.Transform.Position2D = to;
        isUnderWay = IsMove = false;
    }

    void Slide(Vector2 from, Vector2 step)
    {
        var free = brake.Shorten(step);
        IsMove = free == step;
        pace = free.Length();
        knob.MovePosition(from + free);
    }

    static float Gently(Vector2 way, float speed) =>
        way.Y > 0 ? MathF.Min(speed, MathF.Sqrt(2 * Settle * Physics.Gravity / way.Y)) : speed;

    Vector2 Steadily(Vector2 step)
    {
        if (MathF.Abs(step.Y) <= MathF.Abs(step.X)) return step;
        var most = pace + (step.Y > 0 ? Heave : Sink) * Physics.Gravity * Time.Delta * Time.Delta;
        return step * MathF.Min(1, most / step.Length());
    }

    protected override void OnDisabled() => HideHand();

    void HideHand() => hand.Alive()?.SetActive(false);

    void SetOff()
    {
        isUnderWay = IsMove = true;
        pace = 0;
        HideHand();
        Tell();
    }

    float LengthOfTrack => Vector3.Distance(EndOfTrack(true), EndOfTrack(false));

    float AlongTrack(Vector2 place)
    {
        var (low, high) = (EndOfTrack(true).XY(), EndOfTrack(false).XY());
        return Vector2.Dot(place - low, high - low) / Vector2.DistanceSquared(low, high);
    }
}
