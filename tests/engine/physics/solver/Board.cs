/*
 * Builds small physics worlds for the solver tests. Box, Circle and Drop go through With, which
 * creates a body in World and adds its one shape, and Rope hinges such bodies together. Run then
 * advances the world in steps of 1/60 second, and Gap measures how far a joint's two anchors have
 * come apart.
 */
using Lavafall.Engine.Solver;

namespace Lavafall.Engine.Tests.Solver;

/// A small board to drop things on.
sealed class Board
{
    public const float Step = 1 / 60f;

    public readonly PhysicsWorld World = new();

    /// A floor whose surface is at height 0.
    public Body Floor() => Box(BodyType.Static, new(0, -0.5f), new(40, 1));

    public Body Box(BodyType type, Vector2 at, Vector2 size, float angle = 0) => With(Shape.Box(size), type, at, angle);

    public Body Circle(BodyType type, Vector2 at, float radius) => With(Shape.Circle(radius), type, at);

    public Body Drop(Vector2 at)
    {
        var drop = Circle(BodyType.Dynamic, at, 0.12f);
        drop.FixedRotation = true;
        drop.Shapes[0].Friction = 0;
        return drop;
    }

    public Body With(Shape shape, BodyType type, Vector2 at, float angle = 0)
    {
        var body = World.CreateBody(type, at, angle);
        body.Add(shape);
        return body;
    }

    /// A rope of links hanging from the ground to the right, with a cage at its end.
    public List<Hinge> Rope(int links, float cageMass)
    {
        var hinges = new List<Hinge>();
        var last = World.Ground;
        // The bound is inclusive, so 10 links give 10 capsules, one cage and 11 hinges. Hinge i
        // sits at x = 0.3 * i.
        for (var i = 0; i <= links; i++)
        {
            var start = new Vector2(i * 0.3f, 0);
            var isCage = i == links;
            var shape = isCage ? Shape.Box(new(1, 1)) : Shape.Capsule(new(-0.12f, 0), new(0.12f, 0), 0.05f);
            // The cage is 1 wide, so an offset of 0.5 puts its left edge on the hinge.
            var link = With(shape, BodyType.Dynamic, start + new Vector2(isCage ? 0.5f : 0.15f, 0));
            if (isCage) link.Mass = cageMass;
            hinges.Add(World.Add(new Hinge(last, link, start)));
            last = link;
        }
        return hinges;
    }

    public void Run(float seconds)
    {
        // A broken count rounds up: 0.62 seconds are 37.2 and run 38 steps.
        for (var i = 0; i < seconds * 60; i++) World.Step(Step);
    }

    public static float Gap(Engine.Solver.Joint joint) =>
        Vector2.Distance(joint.A.ToWorld(joint.AnchorA), joint.B.ToWorld(joint.AnchorB));
}
