using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// Ties the solver's world to the scene. A fixed step: places and sizes go in, the solver moves the bodies,
/// their places come back, then contacts are told. Nothing of the game runs before the last part.
sealed class PhysicsScene
{
    uint tosses;

    internal PhysicsScene(float gravity, int seed)
    {
        tosses = (uint)seed;
        World.Gravity = new(0, -gravity);
        for (var a = 0; a < 32; a++)
            for (var b = a; b < 32; b++) World.Touching[a, b] = Layers.Meet(a, b);
    }

    internal PhysicsWorld World { get; } = new();
    internal Roster<BodyLink> Links { get; } = new();
    internal Roster<Collider> Colliders { get; } = new();
    internal Roster<Joint> Joints { get; } = new();

    /// The last answers of the solver, before they are handed over. The next step forgets them: one shape would keep its
    /// whole board.
    internal List<ShapeHit> Hits { get; } = [];
    internal List<Shape> Found { get; } = [];

    /// A RigidBody has come or gone: colliders have to look for theirs again.
    internal bool BodiesChanged { get; set; }

    /// Its own source of chance: the same seed gives the same drops, whatever else is rolled in the game.
    internal bool TossCoin() => Luck() > 0;

    /// From -1 to 1.
    internal float Luck()
    {
        tosses = tosses * 1664525 + 1013904223;
        return (tosses >> 8) / (float)(1 << 23) - 1;
    }

    internal void Step()
    {
        Hits.Clear();
        Found.Clear();
        Follow();
        for (var i = 0; i < Links.Count; i++) Links[i].Carry();
        for (var i = 0; i < Joints.Count; i++) Joints[i].Follow();
        World.Step(Clock.FixedStep);
        MoveTransforms();
        ContactMessages.Tell(World.Contacts);
    }

    /// Takes over what scripts did to transforms and layers. Also before a question, whose answer must be up to date.
    internal void Follow()
    {
        for (var i = 0; i < Links.Count; i++) Links[i].Follow();
        for (var i = 0; i < Colliders.Count; i++) Colliders[i].Follow(BodiesChanged);
        BodiesChanged = false;
    }

    void MoveTransforms()
    {
        for (var i = 0; i < Links.Count; i++) Links[i].Write();
        // Bodies below others were moved with them, some after their own turn.
        for (var again = true; again;)
        {
            again = false;
            for (var i = 0; i < Links.Count; i++) again |= Links[i].WriteAgain();
        }
        for (var i = 0; i < Colliders.Count; i++) Colliders[i].EndStep();
    }
}
