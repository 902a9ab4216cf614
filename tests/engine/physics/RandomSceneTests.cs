/*
 * Lets up to 80 objects change, copy, join and destroy each other for 1500 frames and checks that
 * nothing fails and nothing is left behind. Add creates an object whose Ear sometimes calls
 * Change, so many changes happen during the step, while one more is made before each frame. The
 * list of objects is shared by all of this and is cleared of destroyed ones only between frames.
 * At the end all but the floor is destroyed and the registers of the physics are counted.
 */
using static Lavafall.Engine.Tests.Things;

namespace Lavafall.Engine.Tests;

/// Objects that change each other at random, most of it while they are told of contacts.
public class RandomSceneTests
{
    readonly List<SceneObject> all = [];
    readonly List<Collider> found = [];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Handlers_may_change_anything(int seed)
    {
        using var game = new TestRuntime();
        // The seed fixes the order of all random choices, so a failing frame can be repeated.
        var chance = new Random(seed);
        Box("floor", 0, -5.5f, 12, 1);
        for (var frame = 0; frame < 1500; frame++)
        {
            // This also keeps the list from being empty, which the random picks below and in
            // Change rely on.
            if (all.Count < 60) Add(chance);
            Change(chance, all[chance.Next(all.Count)]);
            game.Frames(1);
            // A destroyed object compares equal to null. Handlers may still pick one during the
            // frame, so Change checks for it as well.
            all.RemoveAll(node => node == null);
            foreach (var node in all)
            {
                var at = node.Transform.Position;
                // One number that is infinite or not a number spoils the whole sum, so a single
                // check covers all three.
                Assert.True(float.IsFinite(at.X + at.Y + node.Transform.Turn), $"Frame {frame}: {node} is at {at}.");
            }
            if (game.Errors.Count > 0) Assert.Fail($"Frame {frame}: {game.Errors[0]}");
        }
        // The roots are copied first, because destroying one changes the list that is being
        // walked.
        foreach (var root in new List<Transform>(game.Runtime.Scenes.Active.Roots))
            if (root.Name != "floor") root.SceneObject.DestroyNow();
        game.Frames(1);
        Assert.Equal((1, 1, 0), (game.Runtime.Physics.Links.Count, game.Runtime.Physics.Colliders.Count,
            game.Runtime.Physics.Joints.Count));
        Assert.Equal(["floor (BoxCollider)"], Owners(game.Runtime.Physics.World.Bodies));
        Assert.Equal(1, Physics.OverlapCircle(default, 50, LayerMask.Everything, found));
    }

    static List<string> Owners(ReadOnlySpan<Engine.Solver.Body> bodies)
    {
        var owners = new List<string>();
        foreach (var body in bodies) owners.Add(body.ToString());
        return owners;
    }

    void Add(Random chance)
    {
        // Place is called twice and draws two numbers each time. Calling it once would alter every
        // later choice for a given seed.
        var node = At("thing", Place(chance).X, Place(chance).Y);
        // About one in five gets no body and stays a fixed collider.
        if (chance.Next(5) > 0) On<RigidBody>(node).Type = (BodyType)chance.Next(3);
        if (chance.Next(2) == 0) On<CircleCollider>(node).Radius = 0.3f;
        else On<BoxCollider>(node).Size = new(0.4f, 0.7f);
        On<Ear>(node).Answer = other =>
        {
            if (chance.Next(10) == 0) Change(chance, chance.Next(2) == 0 ? node : other);
        };
        all.Add(node);
    }

    void Change(Random chance, SceneObject node)
    {
        // A handler may hand over the floor, which has to survive for the final count.
        if (node == null || node.Name == "floor") return;
        var other = all[chance.Next(all.Count)];
        var body = node.GetComponent<RigidBody>();
        switch (chance.Next(16))
        {
            case 0: node.SetActive(!node.ActiveSelf); break;
            case 1: node.Destroy(); break;
            case 2: node.DestroyNow(); break;
            case 3: node.Transform.Position2D = Place(chance); break;
            // The width factor is one of -1.2, -0.6, 0, 0.6 and 1.2, so mirrored and flat objects
            // occur too.
            case 4: node.Transform.LocalScale = new(chance.Next(-2, 3) * 0.6f, chance.NextSingle() + 0.3f, 1); break;
            case 5: node.Transform.Turn = chance.Next(360); break;
            case 6: node.Layer = chance.Next(32); break;
            case 7: node.GetComponent<Collider>()!.Enabled ^= true; break;
            case 8: node.GetComponent<Collider>()!.IsTrigger ^= true; break;
            // Without a size there is no place inside to put the other one.
            case 9 when other != null && !IsBelow(other.Transform, node.Transform)
                        && ShapeFit.HasSize(other.Transform.ToWorld) && ShapeFit.HasSize(node.Transform.ToWorld):
                node.Transform.SetParent(chance.Next(2) == 0 ? other.Transform : null);
                break;
            case 10 when body != null: body.Simulated ^= true; break;
            case 11 when body != null: body.Type = (BodyType)chance.Next(3); break;
            // An object may not be joined to itself; that would throw.
            case 12 when body != null && other != null && other != node:
                On<HingeJoint>(node).ConnectedBody = other.GetComponent<RigidBody>();
                break;
            case 13: node.GetComponent<HingeJoint>()?.DestroyNow(); break;
            // A joint left without its body is reported as an error, and any error ends the test.
            case 14 when body != null && node.GetComponent<HingeJoint>() == null: body.DestroyNow(); break;
            // The limit keeps copying from growing the scene without end.
            case 15 when all.Count < 80: all.Add(node.Copy()); break;
        }
    }

    /// <summary>
    /// A node counts as below itself. This keeps an object from becoming its own parent or the
    /// child of its own descendant.
    /// </summary>
    static bool IsBelow(Transform node, Transform above)
    {
        for (var at = node; at != null; at = at.Parent)
            if (at == above) return true;
        return false;
    }

    static Vector2 Place(Random chance) => new(chance.NextSingle() * 8 - 4, chance.NextSingle() * 8 - 4);
}
