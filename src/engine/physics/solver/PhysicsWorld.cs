using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Lavafall.Engine.Solver;

/// The physics of one board: bodies with shapes, joints between them, and what touched in the last step.
/// It knows nothing of scene objects. Everything may be changed between two steps, also while reading Contacts.
sealed class PhysicsWorld
{
    /// Each step is cut into so many: more of them make stacks and ropes firmer.
    const int SubSteps = 4;
    /// Units a second. Together with the step of 1/60 s it guarantees that nothing passes a wall.
    const float TopSpeed = 25;
    /// Radians a second.
    const float TopSpin = 45;

    readonly List<Body> bodies = [];
    readonly List<Joint> joints = [];
    ContactSolver contacts;
    JointSolver jointSolver;
    ContactReports reports;
    Levelling levelling;
    ContactFinder finder;
    Motion[] motions = new Motion[256];
    Drive[] drives = new Drive[256];
    int motionCount;
    int lastId;

    public PhysicsWorld()
    {
        BeginAnew();
        Ground = new(this, BodyType.Static) { Owner = "the ground" };
        Queries = new(bodies);
    }

    public Vector2 Gravity { get; set => field = Require.Finite(value, "gravity", "the world"); } = new(0, -9.81f);

    /// Moving circles up to this radius are found through a grid, which makes hundreds of fluid drops cheap.
    public const float DropRadius = 0.15f;

    /// Bodies that fall further than this from the origin leave the simulation silently.
    public float Edge { get; set => field = Require.Positive(value, "edge", "the world"); } = 60;

    /// Which layers touch each other.
    public LayerMatrix Touching { get; } = new();

    /// Between which layers solid contacts are reported; those of triggers always are.
    /// Switch off what nobody listens to, above all a fluid with itself.
    public LayerMatrix Reported { get; } = new();

    /// A static body without shapes, to fix joints to.
    public Body Ground { get; }

    public ReadOnlySpan<Body> Bodies => CollectionsMarshal.AsSpan(bodies);
    public ReadOnlySpan<Joint> Joints => CollectionsMarshal.AsSpan(joints);
    public Queries Queries { get; }

    /// What touched in the last step. Valid until the next one; exits stand last.
    public ReadOnlySpan<ContactReport> Contacts => reports.All;

    public Body CreateBody(BodyType type, Vector2 position = default, float angle = 0)
    {
        var body = new Body(this, type) { Position = position, Angle = angle, Index = bodies.Count };
        bodies.Add(body);
        return body;
    }

    /// Its joints go with it.
    public void Destroy(Body body)
    {
        if (body.IsDestroyed || body == Ground) return;
        while (body.Joints is [.., var joint]) Remove(joint);
        foreach (var shape in body.Shapes) shape.Detach();
        body.IsDestroyed = true;
        var last = bodies[^1];
        bodies[body.Index] = last;
        last.Index = body.Index;
        bodies.RemoveAt(bodies.Count - 1);
        if (bodies.Count == 0) BeginAnew();
    }

    public T Add<T>(T joint) where T : Joint
    {
        if (joint.A.IsDestroyed || joint.B.IsDestroyed)
            throw new InvalidOperationException($"A joint needs two living bodies, not {joint.A} and {joint.B}.");
        joints.Add(joint);
        (joint.A.Joints ??= []).Add(joint);
        (joint.B.Joints ??= []).Add(joint);
        return joint;
    }

    public void Remove(Joint joint)
    {
        if (!joints.Remove(joint)) return;
        joint.A.Joints!.Remove(joint);
        joint.B.Joints!.Remove(joint);
    }

    public void Step(float seconds)
    {
        Require.Positive(seconds, "length of a step", "the world");
        Gather(seconds);
        finder.Find();
        reports.NoteVelocities(motions);
        contacts.Prepare(motions);
        levelling.Drive(contacts.Points, motions, drives);
        jointSolver.Begin(joints);

        var part = seconds / SubSteps;
        for (var i = 0; i < SubSteps; i++)
        {
            Accelerate(part);
            jointSolver.WarmStart(motions);
            contacts.WarmStart(motions);
            Solve(part, soft: true);
            Move(part);
            Solve(part, soft: false);
        }
        contacts.MarkPressed(motions);
        contacts.Bounce(motions);
        levelling.Calm(motions, seconds);

        foreach (var body in bodies) Finish(body);
        reports.Finish(contacts);
    }

    internal int NextId() => ++lastId;

    /// What steps are worked out with names the bodies of the last one. It would keep a whole board after its end.
    [MemberNotNull(nameof(contacts), nameof(jointSolver), nameof(reports), nameof(levelling), nameof(finder))]
    void BeginAnew()
    {
        contacts = new();
        jointSolver = new();
        reports = new();
        levelling = new();
        finder = new(this, contacts, reports);
    }

    /// Writes down what the solver needs to know of each body, and where its shapes are.
    void Gather(float seconds)
    {
        contacts.Begin();
        finder.Begin();
        if (motions.Length <= bodies.Count)
        {
            motions = new Motion[bodies.Count * 2];
            drives = new Drive[bodies.Count * 2];
        }
        levelling.Begin(motions.Length);
        motions[0] = new() { Turned = Turn.None };
        motionCount = 1;
        foreach (var body in bodies)
        {
            if (!body.Simulated) continue;
            body.UpdateMass();
            if (body.Type == BodyType.Static) (body.Slot, body.Reach) = (0, 0);
            else Gather(body, seconds);
            finder.Add(body);
        }
    }

    void Gather(Body body, float seconds)
    {
        body.Slot = motionCount++;
        ref var motion = ref motions[body.Slot];
        motion = new()
        {
            Velocity = body.Velocity, Spin = body.AngularVelocity, Turned = Turn.None,
            InverseMass = body.InverseMass, InverseInertia = body.InverseInertia,
        };
        if (body.Order is { } order && !order.Plan(body, seconds, out motion.Velocity, out motion.Spin))
        {
            order.Arrive(body);
            (motion.Velocity, motion.Spin) = (body.Velocity, body.AngularVelocity);
            body.Order = null;
        }
        body.Reach = MathF.Min(ContactFinder.LongestReach, 0.01f + motion.Velocity.Length() * seconds * 1.1f);

        drives[body.Slot] = body.Type != BodyType.Dynamic ? default : new()
        {
            Acceleration = Gravity * body.GravityScale + body.Force * motion.InverseMass,
            SpinAcceleration = body.Torque * motion.InverseInertia,
            Damping = body.Damping,
            SpinDamping = body.AngularDamping,
        };
        if (body is { Flows: true, Type: BodyType.Dynamic }) levelling.Add(body.Slot, body.Center.Y);
    }

    void Accelerate(float seconds)
    {
        for (var i = 1; i < motionCount; i++)
        {
            ref var motion = ref motions[i];
            if (motion.InverseMass == 0) continue;
            ref var drive = ref drives[i];
            motion.Velocity = (motion.Velocity + drive.Acceleration * seconds) / (1 + seconds * drive.Damping);
            motion.Spin = (motion.Spin + drive.SpinAcceleration * seconds) / (1 + seconds * drive.SpinDamping);
        }
    }

    void Solve(float seconds, bool soft)
    {
        jointSolver.Solve(motions, seconds, soft);
        contacts.Solve(motions, seconds, soft);
    }

    void Move(float seconds)
    {
        foreach (ref var motion in motions.AsSpan(1, motionCount - 1))
        {
            if (motion.InverseMass > 0) KeepToTopSpeed(ref motion);
            motion.Moved += motion.Velocity * seconds;
            if (motion.Spin == 0) continue;
            var turned = motion.Turned + Turn.Cross(motion.Spin * seconds, motion.Turned);
            motion.Turned = turned / turned.Length();
        }
    }

    static void KeepToTopSpeed(ref Motion motion)
    {
        motion.Spin = Math.Clamp(motion.Spin, -TopSpin, TopSpin);
        var speed = motion.Velocity.LengthSquared();
        if (speed > TopSpeed * TopSpeed) motion.Velocity *= TopSpeed / MathF.Sqrt(speed);
    }

    void Finish(Body body)
    {
        // Also when nothing could follow them: otherwise a body that is released would feel all of them at once.
        (body.Force, body.Torque) = (default, 0);
        if (body.Type == BodyType.Static || !body.Simulated) return;
        ref var motion = ref motions[body.Slot];
        if (body.Type == BodyType.Dynamic)
        {
            KeepToTopSpeed(ref motion);
            if (motion.IsPressed || motion.Moved.LengthSquared() > body.Reach * body.Reach)
                motion.Moved *= WallGuard.FreePart(body, motion.Moved, Bodies);
        }
        if (body.Order is { } order)
        {
            // A move on command leaves the body's own velocity as it was.
            if (body.Type == BodyType.Kinematic) order.Arrive(body);
            else body.Advance(motion);
            body.Order = null;
            return;
        }
        body.Advance(motion);
        body.SetMotion(motion.Velocity, motion.Spin);
        if (body.Type == BodyType.Dynamic && body.Center.LengthSquared() > Edge * Edge) body.Simulated = false;
    }
}
