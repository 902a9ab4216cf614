namespace Lavafall;

/// A flame or a bolt that grows out of somebody, the way he faces, each time it is switched on, and goes out by itself.
/// It touches whom it reaches; a pin stops it. Its picture is exactly as long as it reaches.
public abstract class GrowingRay : GameComponent
{
    /// Those who look at it see it in parts of this length.
    const float Part = 0.8f;

    const float SecondsToGoOut = 0.15f;

    /// How far it reaches at most.
    [Designer] float maxPos = 3;
    /// What it meets.
    [Designer] LayerMask collisionMask;
    /// Units a second.
    [Designer] float speedIncrease = 8;
    [Designer] float timeStill = 2;
    /// Drawn pointing right, from its own place.
    [Designer] Transform picture;
    /// The length of the picture as it was drawn.
    [Designer] float pictureLength = 3.1f;

    readonly List<RayHit> hits = [];
    float length, timeLeft;

    protected abstract void Touch(RayHit hit);

    /// The one that stops it.
    protected virtual void Touch(Pin pin) { }

    /// Where it is seen to begin. Its picture leads from there to the end of its reach.
    protected virtual Vector2 Source => Transform.Position2D;

    /// Before its time.
    protected void GoOut() => timeLeft = Math.Min(timeLeft, SecondsToGoOut);

    protected override void OnEnabled()
    {
        (length, timeLeft) = (0, timeStill);
        ShowLength();
    }

    protected override void Tick()
    {
        length = Math.Min(length + speedIncrease * Time.Delta, maxPos);
        timeLeft -= Time.Delta;
        if (timeLeft < 0)
        {
            SceneObject.SetActive(false);
            return;
        }
        Scan();
        ShowLength();
    }

    void Scare(Vector2 ahead)
    {
        for (var far = 0f; far < length; far += Part) Spectacle.Tell(ESight.Flame, Transform.Position2D + ahead * far);
    }

    void ShowLength()
    {
        var source = Transform.InverseTransformPoint(Source);
        var way = new Vector2(maxPos, 0) - source;
        picture.LocalPosition = new(source, 0);
        picture.LocalEulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        var share = MathF.Max(length - source.X, 0) / pictureLength;
        picture.LocalScale = picture.LocalScale with { X = share, Y = MathF.Min(MathF.Min(2 * share, 1), timeLeft / SecondsToGoOut) };
    }

    void Scan()
    {
        var ahead = Transform.WorldScale.X > 0 ? Vector2.UnitX : -Vector2.UnitX;
        Scare(ahead);
        Physics.RaycastAll(Transform.Position2D, ahead, length, collisionMask, hits);
        foreach (var hit in hits)
        {
            if (hit.Collider.SceneObject.GetComponentInParent<Pin>() is { } pin)
            {
                length = hit.Distance;
                Touch(pin);
                return;
            }
            Touch(hit);
        }
    }
}
