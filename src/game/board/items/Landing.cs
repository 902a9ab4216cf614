namespace Lavafall;

/// The weight of a heavy thing. It draws a wake while it falls fast. Where it comes down hard there is a thud, the board feels it,
/// and it hops and settles; who gets it on his head sees stars. No wall cuts its picture. Its body does nothing of all that.
public sealed class Landing : GameComponent
{
    const float SecondsBetween = 0.25f;

    /// A hop, and half a second one.
    const float SecondsToSettle = 0.42f, SecondHop = 0.64f, HeightOfSecond = 0.25f, HopPerSpeed = 0.014f, HighestHop = 0.3f;

    /// What swings is seen to: it draws the wake of something so many times as fast.
    const float Swinging = 1.9f;

    /// Units a second, and the length of the wake for each of them.
    const float Fast = 9, Fastest = 17, WakePerSpeed = 0.11f;

    [Designer] float hardHit = 6;
    [Designer] SpriteRenderer? wake;

    readonly List<Renderer> looks = [];
    RigidBody body;
    Collider? shape;
    HangingLoad? hanging;
    OffTheRim rim;
    Vector2 aside;
    float width, next, landed = float.NegativeInfinity, hop;

    protected override void OnCreated()
    {
        body = Need<RigidBody>();
        looks.AddRange(SceneObject.GetComponentsInChildren<Renderer>(includeInactive: true));
        if (wake != null) looks.Remove(wake);
    }

    protected override void OnStarted()
    {
        (shape, hanging) = (GetComponent<Collider>(), GetComponent<HangingLoad>());
        width = shape?.Bounds.Width ?? 1;
    }

    protected override void OnContactEnter(Contact hit)
    {
        if (Time.Now < next || hit.RelativeVelocity.LengthSquared() < hardHit * hardHit) return;
        if (hit.Point.Y > Transform.Position.Y) return;             // a shaking pin has thrown it against the ceiling
        next = Time.Now + SecondsBetween;
        var speed = hit.RelativeVelocity.Length();
        (landed, hop) = (Time.Now, MathF.Min(speed * HopPerSpeed, HighestHop));
        Thuds.Main?.Land(hit.Point, Thuds.Force(width, speed));
    }

    /// Heads are no solid bodies.
    protected override void OnTriggerEnter(Collider other)
    {
        var speed = body.ImpactVelocity.Length();
        if (speed >= hardHit && other.SceneObject.GetComponentInParent<CharacterParts>()?.Head.SceneObject == other.SceneObject)
            Thuds.Main?.Strike((Transform.Position2D + other.Bounds.Center) / 2, Thuds.Force(width, speed));
    }

    protected override void LateTick()
    {
        Place(new(rim.Beside(shape?.Bounds.Center ?? Transform.Position2D, width / 2, Time.Delta), hop == 0 ? 0 : Height((Time.Now - landed) / SecondsToSettle)));
        if (wake != null) Draw(wake, hanging is { IsHeld: true } ? body.Velocity * Swinging : body.Velocity);
    }

    void Place(Vector2 beside)
    {
        if (beside == aside) return;
        aside = beside;
        foreach (var look in looks) look.Aside = beside;
    }

    float Height(float share)
    {
        if (share >= 1) hop = 0;
        return hop * (share < SecondHop ? Arc(share / SecondHop)
            : share < 1 ? Arc((share - SecondHop) / (1 - SecondHop)) * HeightOfSecond : 0);

        static float Arc(float at) => 4 * at * (1 - at);
    }

    void Draw(SpriteRenderer wake, Vector2 velocity)
    {
        var speed = velocity.Length();
        wake.Alpha = Math.Clamp((speed - Fast) / (Fastest - Fast), 0, 1);
        if (wake.Alpha == 0) return;
        var way = velocity / speed;
        wake.Size = new Vector2(speed * WakePerSpeed, width) / Transform.WorldScale.X;
        wake.Transform.EulerAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        wake.Transform.Position2D = Transform.Position2D - way * speed * WakePerSpeed / 2;
    }
}
