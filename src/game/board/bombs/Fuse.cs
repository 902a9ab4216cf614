namespace Lavafall;

/// Burns down once a bomb has fallen and come to rest, so that nobody waits for one that touches nothing. On a pin it has not
/// arrived yet. It shakes and swells, and a ring grows around it as far as the blast will reach. It goes out when the hero has won.
public sealed class Fuse : GameComponent
{
    /// In units a second.
    const float Rest = 0.4f;
    /// From where it lay before.
    const float Fall = 0.6f;

    const float Settled = 0.1f;

    /// Before the bang, for those who stand near.
    const float SecondsToDuck = 0.35f;

    const float Below = 0.8f;

    /// How much larger it is at the end, and how far it shakes then, so many times a second.
    const float Swelling = 0.3f, Shaking = 0.06f, Shakes = 11;

    [Designer] Bomb bomb;
    [Designer] RigidBody body;
    /// What it can lie on.
    [Designer] LayerMask floors;
    [Designer] ShapeRenderer light;
    [Designer] Renderer look;
    [Designer] float secondsToBang = 1.5f;
    /// It is thrown, and has lain nowhere.
    [Designer] bool isLit;
    [Designer] Round round;

    /// It lies where it has lain from the start.
    internal bool Hangs => !isLit && body.SceneObject.ActiveInHierarchy;

    internal bool Rests => restedFor > Settled;

    /// It will go off in a moment.
    internal bool Burns => isLit && Rests && body.SceneObject.ActiveInHierarchy;

    BlastRing ring;
    Vector2? cradle;
    Vector3 size;
    float restedFor;

    protected override void OnCreated() => (ring, size) = (new(bomb, light), look.Transform.LocalScale);

    protected override void FixedTick()
    {
        // It has gone off, or something else has taken it: nobody has to fear it any more.
        if (!body.SceneObject.ActiveInHierarchy) return;
        var isMoving = body.Velocity.Length() > Rest;
        restedFor = isMoving || isLit && LiesOnPin() ? 0 : restedFor + Time.Delta;
        if (!isLit)
        {
            if (Rests) cradle ??= body.Transform.Position2D;
            isLit = cradle is { } before && Vector2.Distance(before, body.Transform.Position2D) > Fall;
            return;
        }
        if (round.IsWonForGood)
        {
            bomb.Fizzle();
            return;
        }
        var burnt = MathF.Min(1, restedFor / secondsToBang);
        light.SceneObject.SetActive(burnt > 0);
        if (burnt > 0) ring.Spread(body.Transform.Position2D, burnt);
        look.Transform.LocalScale = size * (1 + Swelling * burnt * burnt);
        look.Aside = new(Shaking * burnt * MathF.Sin(restedFor * Shakes * MathF.Tau), 0);
        // One that still rolls frightens, however slow it is.
        if (restedFor > 0 || isMoving) Spectacle.Tell(ESight.Fuse, body.Transform.Position2D);
        if (restedFor >= secondsToBang - SecondsToDuck) Spectacle.Alarm(body.Transform.Position2D);
        if (restedFor >= secondsToBang) bomb.GoOff();
    }

    bool LiesOnPin() => Physics.Raycast(body.Transform.Position2D, -Vector2.UnitY, Below, floors, out var floor)
        && floor.SceneObject.Layer == BoardLayers.Pin;
}
