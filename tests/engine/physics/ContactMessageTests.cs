/*
 * Checks which contact messages two touching objects hear, and what becomes of them when a handler
 * or the test changes one side. Make builds an object from a short text as a box with a body and
 * an Ear, the test runs frames on a TestRuntime made beforehand, and Heard joins the notes of both
 * ears into one line to compare. Do is called through an ear's Answer, so its changes happen while
 * messages are still being handed out.
 */
using static Lavafall.Engine.Tests.Things;

namespace Lavafall.Engine.Tests;

/// Two objects without gravity, a and b, that overlap from the first step on.
public class ContactMessageTests
{
    /// <summary>
    /// What a has heard stands before the bar and what b has heard behind it, in the form that
    /// Heard builds. A lone bar means that neither was told anything.
    /// </summary>
    const string Solid = "hit b | hit a", Trigger = "in b | in a", Nothing = " | ";

    /// What a and b hear at the first contact. The handler of both does what the first column says.
    [Theory]
    [InlineData("nothing", "solid Dynamic", "solid Static", Solid)]
    [InlineData("nothing", "solid Kinematic", "solid Kinematic", Solid)]        // a moving pin hits another
    [InlineData("nothing", "trigger Kinematic", "trigger Kinematic", Trigger)]
    [InlineData("nothing", "trigger Dynamic", "trigger Static", Trigger)]
    [InlineData("nothing", "solid Dynamic", "trigger Static", Trigger)]
    [InlineData("nothing", "trigger Static", "trigger Static", Nothing)]
    [InlineData("switch the other off", "solid Dynamic", "solid Dynamic", Solid)]
    [InlineData("switch itself off", "solid Dynamic", "solid Dynamic", Solid)]
    [InlineData("destroy the other later", "solid Dynamic", "solid Dynamic", Solid)]
    [InlineData("destroy the other", "solid Dynamic", "solid Dynamic", "hit b | ", " | hit a")]
    [InlineData("fail", "solid Dynamic", "solid Dynamic", Solid)]
    [InlineData("put the other on another layer", "solid Dynamic", "solid Dynamic", Solid)]
    public void Both_sides_are_told(string answer, string first, string second, string expected, string? or = null)
    {
        using var game = new TestRuntime();
        // The boxes are 1 wide and 0.8 apart, so they overlap by 0.2.
        var (a, b) = (Make("a", 0, first), Make("b", 0.8f, second));
        a.Answer = other => Do(answer, a.SceneObject, other);
        b.Answer = other => Do(answer, b.SceneObject, other);
        game.Frames(1);
        // Destroying the other at once silences it, and the row accepts either side as the one
        // told first. In the other rows the second choice is null, which never equals the text
        // from Heard.
        Assert.Contains(Heard(a, b), new[] { expected, or });
        // An ear writes its note before it answers, so both notes exist although both handlers
        // throw, and each throw is counted as one error.
        Assert.Equal(answer == "fail" ? 2 : 0, game.Errors.Count);
    }

    /// What the two hear after something has happened to b while they touch.
    [Theory]
    [InlineData("nothing", Nothing)]
    [InlineData("move it away", "out b | out a")]
    [InlineData("shrink it", "out b | out a")]
    [InlineData("switch it off", Nothing)]
    [InlineData("switch its collider off", Nothing)]
    [InlineData("switch its simulation off", Nothing)]
    [InlineData("destroy it", Nothing)]
    [InlineData("put it on a layer that a does not meet", Nothing)]
    [InlineData("put it on another layer", Trigger)]
    [InlineData("switch it off and on", Trigger)]
    [InlineData("switch its collider off and on", Trigger)]
    [InlineData("ignore the pair", Nothing)]
    public void Only_moving_apart_is_an_exit(string change, string expected)
    {
        using var game = new TestRuntime();
        // This forbids contact between layers 0 and 9 only, so a move to layer 9 parts the pair
        // while a move to layer 3 does not.
        game.Runtime.Physics.World.Touching[0, 9] = false;
        var (a, b) = (Make("a", 0, "trigger Kinematic"), Make("b", 0.8f, "solid Dynamic"));
        game.Frames(1);
        // The first frame has already told both of the contact. Without clearing, those notes
        // would mix with what the change brings about.
        a.Heard.Clear();
        b.Heard.Clear();

        var (node, collider) = (b.SceneObject, b.GetComponent<Collider>()!);
        switch (change)
        {
            case "move it away": node.Transform.Position = new(5, 0, 0); break;
            // At 0.3 of its size b reaches left only to 0.8 - 0.15 = 0.65, beyond the edge of a at
            // 0.5, so this counts as moving apart.
            case "shrink it": node.Transform.LocalScale = new(0.3f); break;
            case "switch it off": node.SetActive(false); break;
            case "switch its collider off": collider.Enabled = false; break;
            case "switch its simulation off": node.GetComponent<RigidBody>()!.Simulated = false; break;
            case "destroy it": node.DestroyNow(); break;
            case "put it on a layer that a does not meet": node.Layer = 9; break;
            // The pair may still meet on layer 3. It is expected to enter anew, without an exit
            // for the old contact.
            case "put it on another layer": node.Layer = 3; break;
            case "switch it off and on": node.SetActive(false); node.SetActive(true); break;
            case "switch its collider off and on": collider.Enabled = false; collider.Enabled = true; break;
            // Called on one side only, yet both have to fall silent.
            case "ignore the pair": collider.Ignore(a.GetComponent<Collider>()!); break;
        }
        game.Frames(3);
        Assert.Equal(expected, Heard(a, b));
    }

    /// <summary>
    /// Two solid kinematic boxes do hit each other by the table above, so the silence here comes
    /// from Ignore. It must outlast the change of a from a collider with a body to one without.
    /// </summary>
    [Fact]
    public void A_pair_is_ignored_also_after_its_body_has_gone()
    {
        using var game = new TestRuntime();
        var (a, b) = (Make("a", 0, "solid Kinematic"), Make("b", 0.8f, "solid Kinematic"));
        a.GetComponent<Collider>()!.Ignore(b.GetComponent<Collider>()!);
        game.Frames(1);
        a.GetComponent<RigidBody>()!.DestroyNow();
        game.Frames(2);
        Assert.Equal(Nothing, Heard(a, b));
    }

    [Fact]
    public void The_object_that_carries_the_collider_is_told_where_and_how_fast()
    {
        using var game = new TestRuntime();
        Box("floor", 0, -0.5f, 10, 1);
        var king = At("king", 1, 1.5f);
        On<RigidBody>(king);
        var above = On<Ear>(king);
        // The feet have a collider but no body of their own, so they belong to the body of the
        // king above them. Their circle starts with its lowest point at 1.5 - 1 - 0.25 = 0.25 and
        // falls onto the floor, whose top is at 0.
        var feet = At("feet", 0, -1, king.Transform);
        On<CircleCollider>(feet).Radius = 0.25f;
        var ear = On<Ear>(feet);
        game.Run(1);

        Assert.Equal(["hit floor"], ear.Heard);
        // The message goes to the object with the collider, not to the one with the body.
        Assert.Empty(above.Heard);
        Assert.Equal(1, ear.LastContact.Point.X, 0.01f);
        Assert.Equal(0, ear.LastContact.Point.Y, 0.1f);
        // The velocity is that of the other side as seen from the listener: the feet fall, so the
        // resting floor has a positive Y.
        Assert.True(ear.LastContact.RelativeVelocity.Y > 1, "The floor comes up to the feet.");
        Assert.Equal(king.GetComponent<RigidBody>(), feet.GetComponent<Collider>()!.Body);
    }

    /// <summary>
    /// The kind is two words, such as "trigger Static". Any first word but "trigger" gives a solid
    /// collider, and the second must be the name of a BodyType or Enum.Parse throws. Without
    /// gravity the objects stay where they were put.
    /// </summary>
    static Ear Make(string name, float x, string kind)
    {
        var parts = kind.Split(' ');
        var node = Box(name, x, 0, 1, 1, Enum.Parse<BodyType>(parts[1]));
        node.GetComponent<Collider>()!.IsTrigger = parts[0] == "trigger";
        node.GetComponent<RigidBody>()!.GravityScale = 0;
        return On<Ear>(node);
    }

    /// <summary>
    /// An answer that has no case, such as "nothing", changes nothing.
    /// </summary>
    static void Do(string answer, SceneObject self, SceneObject other)
    {
        switch (answer)
        {
            case "switch the other off": other.SetActive(false); break;
            case "switch itself off": self.SetActive(false); break;
            case "destroy the other later": other.Destroy(); break;
            case "destroy the other": other.DestroyNow(); break;
            case "fail": throw new InvalidOperationException("no");
            case "put the other on another layer": other.Layer = 4; break;
        }
    }

    static string Heard(Ear a, Ear b) => $"{string.Join(", ", a.Heard)} | {string.Join(", ", b.Heard)}";
}
