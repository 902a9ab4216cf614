/*
 * Checks springs on two levels: the bare SpringFloat calculation, and the components that let a
 * spring move or turn an object in a running game. The calculation needs no game; the component
 * tests add a component to the shared TestGame, give it a target or a kick, and let frames or
 * seconds pass before they read the transform. xUnit makes a new instance of the class for each
 * test case, so the game field is fresh each time and Dispose ends it.
 */
using Lavafall.Engine;
using Orvane.Spring;

namespace Lavafall.Framework.Tests.Parts;

public class SpringTests : IDisposable
{
    readonly TestGame game = new(("shaking", """
        { "children": {
            "flat": { "SpringLocalPosition2DComponent": {},
                      "Vector2Nudger": { "nudgeable": ".", "frequency": [1, 1], "autoNudge": true } },
            "deep": { "SpringLocalPosition3DComponent": {},
                      "Vector2Nudger": { "nudgeable": ".", "frequency": [1, 1], "autoNudge": true } } } }
        """));

    public void Dispose() => game.Dispose();

    /// Under-damped, critical and over-damped; from rest, with a push, and a push alone.
    [Theory]
    [InlineData(20, 100, 0), InlineData(26, 100, 0), InlineData(40, 100, 0)]
    [InlineData(20, 100, 50), InlineData(26, 100, 50), InlineData(40, 100, -50)]
    [InlineData(20, 0, 30), InlineData(26, 0, 30), InlineData(40, 0, 30)]
    public void Value_moves_with_its_velocity_and_arrives(float damping, float end, float push)
    {
        // Evaluate moves the spring on from its present state, so each sample needs a new spring;
        // a reused one would add up the times.
        SpringFloat At(float time)
        {
            var spring = new SpringFloat { Damping = damping, EndValue = end, InitialVelocity = push };
            spring.Evaluate(time);
            return spring;
        }
        Assert.Equal(0, At(0).CurrentValue, 0.001f);
        Assert.Equal(push, At(0).CurrentVelocity, 0.001f);
        for (var t = 0.05f; t < 0.5f; t += 0.05f)
        {
            const float step = 1 / 256f;
            // The central difference over 2/256 s serves as the true velocity. The first t is
            // 0.05, so t - step stays above zero.
            var slope = (At(t + step).CurrentValue - At(t - step).CurrentValue) / (2 * step);
            Assert.Equal(slope, At(t).CurrentVelocity, 1.5f);
        }
        Assert.Equal(end, At(5).CurrentValue, 0.001f);

        var inTwoSteps = At(0.1f);
        // The spring already stands at 0.1 s, so another 0.1 s must give the value of a single
        // step of 0.2 s.
        Assert.Equal(At(0.2f).CurrentValue, inTwoSteps.Evaluate(0.1f), 0.001f);
    }

    [Fact]
    public void Retargeted_spring_goes_on_without_a_jerk()
    {
        var spring = game.Add<SpringLocalPosition3DComponent>();
        spring.SpringTo(new Vector3(10, 0, 0));
        game.Frames(6);
        var x0 = spring.Transform.LocalPosition.X;
        game.Frames();
        var step = spring.Transform.LocalPosition.X - x0;
        spring.SpringTo(new Vector3(10, 5, 0));
        game.Frames();
        // Taking off x0 and step leaves the way of the last frame alone. It must be near the step
        // before it: a spring that lost its velocity on the second SpringTo would fall short.
        Assert.InRange(spring.Transform.LocalPosition.X - x0 - step, step * 0.7f, step * 2.2f);
        game.Run(10);
        Assert.Equal(new(10, 5, 0), spring.Transform.LocalPosition);
    }

    [Fact]
    public void Kicked_object_comes_back_also_after_it_was_switched_off()
    {
        var spring = game.Add<SpringPosition2DComponent>();
        var t = spring.Transform;
        t.Position = new(3, 4, 7);
        game.Frames();
        spring.Nudge(new Vector2(0, 50));
        game.Frames(5);
        // Z was set to 7, but the 2D spring puts it to 0.
        Assert.True(t.Position is { X: 3, Y: > 4.5f, Z: 0 });
        spring.SceneObject.SetActive(false);
        spring.SceneObject.SetActive(true);
        // Read after the switch, since this place, wherever it is, is the one the next kick must
        // return to.
        var rest = t.Position;

        spring.Nudge(new Vector2(50, 0));
        game.Frames(5);
        Assert.True(t.Position.X > 3.5f);
        game.Run(10);
        Assert.Equal(rest, t.Position);
    }

    [Fact]
    public void Rotation_turns_to_the_target()
    {
        var spring = game.Add<SpringRotationComponent>();
        spring.SpringTo(new Vector3(0, 0, 90));
        game.Run(10);
        Assert.Equal(90, spring.Transform.Turn);
    }

    [Fact]
    public void Nudger_kicks_by_itself_and_only_what_takes_its_kind()
    {
        var file = Content.Make("shaking");
        var (flat, deep) = (file.Transform.Children[0], file.Transform.Children[1]);
        // With a frequency of [1, 1] the first kick falls between 0.9 s and 1.2 s.
        game.Run(0.9f);
        Assert.Equal(Vector3.Zero, flat.LocalPosition);
        game.Run(0.3f);
        Assert.NotEqual(Vector3.Zero, flat.LocalPosition);
        Assert.Equal(Vector3.Zero, deep.LocalPosition);
    }
}
