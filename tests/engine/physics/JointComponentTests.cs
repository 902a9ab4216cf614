/*
 * Checks that joints hold bodies to each other or to a fixed place, survive moving, scaling and
 * copying of their parents, and refuse settings that cannot work. Link makes a thin stick of
 * length 1, and Rope chains several of them with hinges, each joined to the one before.
 * AssertHangs then walks along such a chain and compares the ends. The tests let the simulation
 * run long enough to settle before they measure.
 */
using static Lavafall.Engine.Tests.Things;

namespace Lavafall.Engine.Tests;

public class JointComponentTests
{
    /// A stick of length 1 around the origin is held at its left end. Where its middle comes to rest:
    [Theory]
    [InlineData("hinge", -0.5f, -0.5f)]
    [InlineData("hinge with limits", -0.017f, -0.129f)]
    [InlineData("fixed", 0, 0)]
    [InlineData("slider", 0, -2)]
    [InlineData("string", -0.5f, -1.5f)]
    public void A_joint_without_another_body_holds_to_the_board(string kind, float x, float y)
    {
        using var game = new TestRuntime();
        var stick = Link(0, null);
        // Damping takes the swing out of the stick, so that it is at rest when it is measured
        // after 8 seconds.
        stick.GetComponent<RigidBody>()!.AngularDamping = 4;
        stick.GetComponent<RigidBody>()!.Damping = 1;
        // The stick's middle is 0.5 from its held end. A free hinge lets it hang straight down to
        // (-0.5, -0.5). At the limit of 15 degrees it stops at -0.5 + 0.5 * cos 15 = -0.017 and
        // -0.5 * sin 15 = -0.129. The string adds its own length of 1 above the hanging stick,
        // which gives -1.5.
        Joint joint = kind switch
        {
            "hinge" => On<HingeJoint>(stick),
            "hinge with limits" => On<HingeJoint>(stick, hinge => hinge.Limits = new(-15, 15)),
            "fixed" => On<FixedJoint>(stick),
            "slider" => On<SliderJoint>(stick, slider => (slider.Direction, slider.Limits) = (90, new(-2, 0))),
            _ => On<DistanceJoint>(stick, rope => (rope.Distance, rope.OnlyPulls) = (1, true)),
        };
        // Set for all kinds before the first step, so that the joint takes hold at the left end
        // and not somewhere else.
        joint.Anchor = new(-0.5f, 0);
        game.Run(8);
        Assert.Equal(x, stick.Transform.Position.X, 0.03f);
        Assert.Equal(y, stick.Transform.Position.Y, 0.03f);
        // Switching the joint off must free the stick without removing anything: within half a
        // second it falls more than 1.
        joint.Enabled = false;
        game.Run(0.5f);
        Assert.True(stick.Transform.Position.Y < y - 1, "It was to fall when the joint let go.");
    }

    [Fact]
    public void A_rope_grows_moves_is_copied_and_cut_with_its_board()
    {
        using var game = new TestRuntime();
        var board = At("board", 0, 0);
        // The rope is built and simulated at a hundredth of its size first, so the joints have to
        // adapt when the board grows to full scale.
        board.Transform.LocalScale = new(0.01f);
        var rope = At("rope", 1, 2, board.Transform);
        var links = Rope(rope.Transform, 6);
        game.Frames(5);
        board.Transform.LocalScale = Vector3.One;
        game.Run(1);
        // The rope sits at (1, 2) and its first link begins half a length to the left, at 0.5.
        AssertHangs(links, new(0.5f, 2));

        board.Transform.Position += new Vector3(20, 0, 0);
        game.Run(1);
        AssertHangs(links, new(20.5f, 2));

        var twin = rope.Copy(board.Transform);
        // The board is at x = 20 by now, so the twin is at 17 and its first link begins at 16.5.
        twin.Transform.LocalPosition = new(-3, 2, 0);
        game.Run(1);
        var copies = twin.Transform.Children;
        AssertHangs([.. copies], new(16.5f, 2));
        // Inside a copy the joints must refer to the copied links. A reference to the old rope
        // would tie both together.
        Assert.Equal(copies[0].GetComponent<RigidBody>(), copies[1].GetComponent<HingeJoint>()!.ConnectedBody);

        // The links above the cut keep hanging, while those below lose their hold because the body
        // they were joined to is gone.
        links[2].SceneObject.DestroyNow();
        game.Run(1);
        Assert.True(links[3].Position.Y < -4, "What hung on the cut link was to fall.");
        AssertHangs(links[..2], new(20.5f, 2));
    }

    /// <summary>
    /// The missing body is reported as one error once a frame runs, not as an exception when the
    /// joint is added.
    /// </summary>
    [Fact]
    public void A_joint_without_a_body_is_told_by_name()
    {
        using var game = new TestRuntime();
        On<HingeJoint>(At("lamp", 0, 0));
        game.Frames(1);
        Assert.Contains("lamp (HingeJoint) needs a RigidBody", Assert.Single(game.Errors));
    }

    [Fact]
    public void A_joint_that_cannot_hold_is_refused_when_it_is_set_and_when_it_is_loaded()
    {
        // In "loop" the connected body "." is the object itself. Both templates are written before
        // the runtime starts, as it is given their folder.
        using var content = new ContentFolder()
            .With("loop", """{ "RigidBody": {}, "HingeJoint": { "connectedBody": "." } }""")
            .With("rod", """{ "RigidBody": {}, "DistanceJoint": { "distance": -1 } }""");
        using var game = new TestRuntime(content.Path);
        var rod = On<DistanceJoint>(Ball(0, 0));
        Assert.Throws<ArgumentException>(() => rod.Distance = -1);
        Assert.Throws<ArgumentException>(() => rod.ConnectedBody = rod.GetComponent<RigidBody>());
        // A refused value leaves the old one in place; both were still null.
        Assert.Equal((null, null), (rod.Distance, rod.ConnectedBody));
        game.Frames(1);
        Assert.Contains("joined to itself", Assert.Throws<ContentException>(() => Content.Template("loop")).Message);
        Assert.Contains("distance must be 0 or more", Assert.Throws<ContentException>(() => Content.Template("rod")).Message);
    }

    /// <summary>
    /// Neighbours are 1 apart and 1 long, so the right end of link i and the left end of link i + 1
    /// both start at i + 0.5 and the anchors meet without a jerk. The first link has no connected
    /// body and is held at its place.
    /// </summary>
    static List<Transform> Rope(Transform parent, int count)
    {
        var links = new List<Transform>();
        for (var i = 0; i < count; i++)
        {
            var link = Link(i, parent);
            link.GetComponent<RigidBody>()!.AngularDamping = 3;
            On<HingeJoint>(link, hinge =>
            {
                hinge.Anchor = new(-0.5f, 0);
                if (i == 0) return;
                // The new link is added to the list only after its hinge is set, so the last entry
                // is still the one before it.
                hinge.ConnectedBody = links[^1].GetComponent<RigidBody>();
                hinge.ConnectedAnchor = new(0.5f, 0);
            });
            links.Add(link.Transform);
        }
        return links;
    }

    /// From the first point on, each link begins where the one before it ends.
    static void AssertHangs(List<Transform> links, Vector2 at)
    {
        // Only the joints are checked, not the direction. If the first link begins at (0.5, 2) and
        // hangs straight down, the second has to begin at (0.5, 1), within 0.1. Starting from each
        // link's real end keeps small gaps from adding up.
        foreach (var link in links)
        {
            Assert.True(Vector2.Distance(at, link.TransformPoint(new(-0.5f, 0))) < 0.1f,
                $"{link.Name} was to begin at {at}, not at {link.TransformPoint(new(-0.5f, 0))}.");
            at = link.TransformPoint(new(0.5f, 0));
        }
    }

    static SceneObject Link(float x, Transform? parent)
    {
        var link = At("link", x, 0, parent);
        On<RigidBody>(link);
        On<BoxCollider>(link).Size = new(1, 0.1f);
        return link;
    }
}
