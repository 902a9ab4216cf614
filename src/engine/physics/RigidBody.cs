using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Lets an object move by the rules of physics, together with all colliders on it and below it.
/// The body follows its transform into each fixed step, and the transform follows the body out of it.
public sealed class RigidBody : Component, IFieldHooks
{
    [Designer] BodyType type;
    [Designer] bool simulated = true;
    [Designer] float mass = 1;
    [Designer] float gravityScale = 1;
    [Designer] float gravityVariety;
    [Designer] float damping;
    [Designer] float angularDamping = 0.05f;
    [Designer] bool fixedRotation;
    [Designer] bool flows;
    BodyLink? link;
    float luck;

    public BodyType Type { get => type; set => Change(ref type, value); }

    /// Off: the object is drawn, but touches nothing and stands still. Its velocity is forgotten.
    public bool Simulated { get => simulated; set => Change(ref simulated, value); }
    public float Mass { get => mass; set => Change(ref mass, value); }
    public float GravityScale { get => gravityScale; set => Change(ref gravityScale, value); }

    /// The part of the speed that is lost in a second, roughly.
    public float Damping { get => damping; set => Change(ref damping, value); }
    public float AngularDamping { get => angularDamping; set => Change(ref angularDamping, value); }
    public bool FixedRotation { get => fixedRotation; set => Change(ref fixedRotation, value); }

    /// A drop of a liquid: where many lie together they run level.
    public bool Flows { get => flows; set => Change(ref flows, value); }

    /// Units a second.
    public Vector2 Velocity { get => link?.Body.Velocity ?? default; set => Body.Velocity = value; }

    /// How fast it came to what has touched it just now, and may have stopped it.
    public Vector2 ImpactVelocity => link?.Body.ImpactVelocity ?? default;

    /// Degrees a second, counter-clockwise.
    public float AngularVelocity
    {
        get => (link?.Body.AngularVelocity ?? 0) * Angles.ToDegrees;
        set => Body.AngularVelocity = value * Angles.ToRadians;
    }

    /// Acts during the next step only.
    public void AddForce(Vector2 force) => Body.AddForce(force);
    public void AddForceAt(Vector2 force, Vector2 worldPoint) => Body.AddForceAt(force, worldPoint);
    public void AddTorque(float torque) => Body.AddTorque(torque);

    /// Changes the velocity at once.
    public void AddImpulse(Vector2 impulse) => Body.AddImpulse(impulse);

    /// Moves there during the next step, and carries and pushes what is in the way.
    public void MovePosition(Vector2 position) => Body.MoveTo(position);

    internal Body Body => Link.Body;

    internal BodyLink Link
    {
        get
        {
            if (link != null) return link;
            link = new(Transform, type, this);
            Configure(link);
            return link;
        }
    }

    /// A value that makes no sense is refused, and nothing has changed.
    void Change<T>(ref T field, T value)
    {
        var before = field;
        field = value;
        try { Check(); }
        catch
        {
            field = before;
            throw;
        }
        if (link != null) Configure(link);
    }

    void Check()
    {
        Require.Positive(mass, "mass", this);
        Require.Finite(gravityScale, "gravity scale", this);
        Require.NotNegative(damping, "damping", this);
        Require.NotNegative(angularDamping, "angular damping", this);
    }

    void Configure(BodyLink to)
    {
        if (to.Body.Type != type) to.Body.Type = type;
        to.Body.Mass = mass;
        to.Body.GravityScale = gravityScale * (1 + gravityVariety * luck);
        to.Body.Damping = damping;
        to.Body.AngularDamping = angularDamping;
        if (to.Body.FixedRotation != fixedRotation) to.Body.FixedRotation = fixedRotation;
        to.Body.Flows = flows;
        to.IsWanted = simulated && IsActiveAndEnabled;
    }

    protected internal override void OnCreated()
    {
        Runtime.Current.Physics.BodiesChanged = true;
        // Drops that all fell alike would come down in one block; air holds some back.
        if (gravityVariety == 0) return;
        luck = Runtime.Current.Physics.Luck();
        if (link != null) Configure(link);
    }

    protected internal override void OnEnabled() => Link.Enter(simulated);
    protected internal override void OnDisabled() => Link.Leave();

    protected internal override void OnDestroyed()
    {
        link?.Destroy();
        Runtime.Current.Physics.BodiesChanged = true;
    }

    void IFieldHooks.AfterFieldsLoaded() => Check();
}
