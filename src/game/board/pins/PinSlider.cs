namespace Lavafall;

/// A slider: each pull sends its knob to the other end of the track. The knob is this object's second child.
public sealed class PinMove : Pin, IPinMap
{
    const float NearEnough = 0.01f;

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
    [Designer] ScriptableEventNoParam userStartPlayEvent;
    [Designer] ScriptableEventInt pinCheckMoveEvent;

    RigidBody knob;

    public bool IsAtBottom => isBottom;

    /// Where its track lies.
    public Rect Track => ray.Bounds;

    /// All that its pin passes over, from one end to the other.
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
            return reach;
        }
    }

    /// The end of the track where the knob belongs now.
    Vector3 PointCurrent => EndOfTrack(isBottom);

    Vector3 EndOfTrack(bool bottom)
    {
        var reach = ray.Size.Y * 0.5f - offsetY;
        return ray.Transform.TransformPoint(new(-offsetX, bottom ? -reach : reach)).ToVector3();
    }

    public override void Move(Vector3 position)
    {
        if (IsMove) return;
        IsMove = true;
        HideHand();
        isBottom = !isBottom;
        userStartPlayEvent.Raise();
        pinCheckMoveEvent.Raise(Order);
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
        place.Position = PointCurrent;
    }

    protected override void FixedTick()
    {
        if (!IsMove) return;
        var (from, to) = (knob.Transform.Position2D, PointCurrent.XY());
        if (Vector2.Distance(from, to) > NearEnough)
        {
            knob.MovePosition(Vector2.Lerp(from, to, Math.Clamp(Time.Delta * speed, 0, 1)));
            return;
        }
        knob.Transform.Position2D = to;
        IsMove = false;
    }

    protected override void OnDisabled() => HideHand();

    void HideHand() => hand.Alive()?.SetActive(false);
}
