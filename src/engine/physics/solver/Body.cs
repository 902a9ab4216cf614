using System.Runtime.InteropServices;

namespace Lavafall.Engine.Solver;

/// A thing that moves as a whole and carries shapes. It may be changed at any time between two steps.
sealed class Body
{
    readonly List<Shape> shapes = [];
    BodyType type;
    bool simulated = true;
    bool fixedRotation;
    float mass = 1;
    float inertia;
    Vector2 velocity, aStepAgo, twoStepsAgo, threeStepsAgo;
    float angularVelocity;

    internal Body(PhysicsWorld world, BodyType type)
    {
        World = world;
        this.type = type;
    }

    public PhysicsWorld World { get; }

    /// What this body belongs to; its text names the body in error messages.
    public object? Owner { get; set; }

    public bool IsDestroyed { get; internal set; }
    public ReadOnlySpan<Shape> Shapes => CollectionsMarshal.AsSpan(shapes);

    public BodyType Type
    {
        get => type;
        set
        {
            type = value;
            if (type == BodyType.Static) Stop();
        }
    }

    /// Off: no shape is in the world, joints let go and the velocity is forgotten. A velocity set meanwhile is kept.
    public bool Simulated
    {
        get => simulated && !IsDestroyed;
        set
        {
            if (simulated == value) return;
            simulated = value;
            if (!value) Stop();
            foreach (var shape in Shapes) shape.ForgetContacts();
        }
    }

    /// Setting it places the body there at once; nothing on the way is pushed. See also MoveTo.
    public Vector2 Position
    {
        get => Center - Turn.Apply(Rotation, LocalCenter);
        set
        {
            Center = Require.Finite(value, "position", this) + Turn.Apply(Rotation, LocalCenter);
            Moved();
        }
    }

    /// In radians, counter-clockwise.
    public float Angle
    {
        get => Turn.Angle(Rotation);
        set
        {
            var position = Position;
            Rotation = Turn.Of(Require.Finite(value, "angle", this));
            Position = position;
        }
    }

    /// Units a second, of the centre of mass.
    public Vector2 Velocity
    {
        get => velocity;
        set => velocity = Require.Finite(value, "velocity", this);
    }

    /// How fast it came. Who hears that this has come into a trigger may find it stopped already, by something solid close
    /// behind the edge.
    public Vector2 ImpactVelocity => threeStepsAgo.LengthSquared() > velocity.LengthSquared() ? threeStepsAgo : velocity;

    /// Radians a second.
    public float AngularVelocity
    {
        get => angularVelocity;
        set => angularVelocity = Require.Finite(value, "angular velocity", this);
    }

    public float Mass
    {
        get => mass;
        set => mass = Require.Positive(value, "mass", this);
    }

    public float GravityScale { get; set => field = Require.Finite(value, "gravity scale", this); } = 1;

    /// The part of the speed that is lost in a second, roughly.
    public float Damping { get; set => field = Require.NotNegative(value, "damping", this); }
    public float AngularDamping { get; set => field = Require.NotNegative(value, "angular damping", this); }

    /// A drop of a liquid: where many lie together they run level.
    public bool Flows { get; set; }

    public bool FixedRotation
    {
        get => fixedRotation;
        set
        {
            fixedRotation = value;
            if (value) angularVelocity = 0;
        }
    }

    internal Vector2 Center;
    internal Vector2 Rotation = Turn.None;
    internal Vector2 LocalCenter;
    internal Vector2 Force;
    internal float Torque;
    internal MoveOrder? Order;
    internal List<Joint>? Joints;
    /// Its place in the world's list of bodies, and among the motions of the running step.
    internal int Index, Slot;
    /// How far it may get in this step: contacts are looked for within this distance.
    internal float Reach;
    internal bool ShapesChanged = true;
    bool hullsAreOld = true;

    internal float InverseMass => type == BodyType.Dynamic ? 1 / mass : 0;
    internal float InverseInertia =>
        type == BodyType.Dynamic && !fixedRotation && inertia > 0 ? 1 / (mass * inertia) : 0;

    public void Add(Shape shape)
    {
        if (shape.IsAttached) throw new InvalidOperationException($"{this}: {shape} is still part of {shape.Body}.");
        shape.Attach(this, World.NextId());
        shapes.Add(shape);
        Reshaped();
    }

    public void Remove(Shape shape)
    {
        if (!shapes.Remove(shape)) return;
        shape.Detach();
        Reshaped();
    }

    public Vector2 VelocityAt(Vector2 worldPoint) => velocity + Turn.Cross(angularVelocity, worldPoint - Center);
    public Vector2 ToWorld(Vector2 localPoint) => Position + Turn.Apply(Rotation, localPoint);
    public Vector2 ToLocal(Vector2 worldPoint) => Turn.Undo(Rotation, worldPoint - Position);

    /// Acts during the next step only.
    public void AddForce(Vector2 force) => Force += Require.Finite(force, "force", this);

    /// Acts during the next step only.
    public void AddForceAt(Vector2 force, Vector2 worldPoint)
    {
        AddForce(force);
        AddTorque(Turn.Cross(Require.Finite(worldPoint, "point of a force", this) - Center, force));
    }

    /// Acts during the next step only.
    public void AddTorque(float torque) => Torque += Require.Finite(torque, "torque", this);

    /// Changes the velocity at once.
    public void AddImpulse(Vector2 impulse) =>
        Velocity += Require.Finite(impulse, "impulse", this) * InverseMass;

    /// Changes velocity and spin at once.
    public void AddImpulseAt(Vector2 impulse, Vector2 worldPoint)
    {
        UpdateMass();
        AddImpulse(impulse);
        var arm = Require.Finite(worldPoint, "point of an impulse", this) - Center;
        AngularVelocity += Turn.Cross(arm, impulse) * InverseInertia;
    }

    /// Moves there during the next step, and carries and pushes what is in touch with it.
    public void MoveTo(Vector2 position) => MoveTo(position, Order?.Angle ?? Angle);

    public void MoveTo(Vector2 position, float angle)
    {
        var order = new MoveOrder(
            Require.Finite(position, "target position", this), Require.Finite(angle, "target angle", this));
        if (type == BodyType.Static) order.Arrive(this);
        else Order = order;
    }

    public void Stop()
    {
        velocity = default;
        angularVelocity = 0;
        Force = default;
        Torque = 0;
        Order = null;
    }

    public override string ToString() => Owner?.ToString() ?? $"{type} body at {Position}";

    internal void Reshaped()
    {
        ShapesChanged = true;
        hullsAreOld = true;
    }

    internal void Moved() => hullsAreOld = true;

    internal void Advance(in Motion motion)
    {
        Center += motion.Moved;
        if (motion.Turned.Y != 0) Rotation = Vector2.Normalize(Turn.Apply(motion.Turned, Rotation));
        Moved();
    }

    /// The solver's result, which needs no check.
    internal void SetMotion(Vector2 newVelocity, float newSpin)
    {
        (threeStepsAgo, twoStepsAgo, aStepAgo) = (twoStepsAgo, aStepAgo, velocity);
        velocity = newVelocity;
        angularVelocity = newSpin;
    }

    /// Finds the centre of mass anew after a change of shapes. The position stays.
    internal void UpdateMass()
    {
        if (!ShapesChanged) return;
        ShapesChanged = false;
        var position = Position;
        (LocalCenter, inertia) = MassSpread.Of(Shapes);
        Center = position + Turn.Apply(Rotation, LocalCenter);
    }

    internal void PlaceHulls()
    {
        if (!hullsAreOld) return;
        hullsAreOld = false;
        var position = Position;
        foreach (var shape in Shapes)
            foreach (var hull in shape.Hulls) hull.Place(position, Rotation);
    }
}
