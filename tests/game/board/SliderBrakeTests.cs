/*
 * Runs sliding pins against the king: one comes down on his head, the other carries him. Move
 * starts a slide or turns it round, and the stage is then run long enough for it to arrive.
 * Heights are compared with those measured after the first half second, when everything has
 * settled.
 */
using Lavafall.Game.Tests.Characters;

namespace Lavafall.Game.Tests;

public sealed class SliderBrakeTests : KingStage
{
    /// It doesn't press him through the floor, can turn round there, and goes on when he has gone.
    [Fact]
    public void A_slider_waits_on_the_head_of_who_stands_below()
    {
        var slider = Put("slider_pin", new(0, 3.5f)).GetComponent<PinMove>()!;
        Run(0.5f);
        var (slide, feet) = (slider.Target.Transform, King.Transform.Position.Y);
        var top = slide.Position.Y;
        slider.Move(default);
        Run(2);
        Assert.Equal(feet, King.Transform.Position.Y, 0.05f);
        // It has left its upper place by at least 0.3 but stopped above 2, held up by his head.
        Assert.InRange(slide.Position.Y, 2, top - 0.3f);
        slider.Move(default);
        Run(2);
        Assert.Equal(top, slide.Position.Y, 0.05f);
        slider.Move(default);
        Run(1);
        King.Transform.Position += new Vector3(6, 0, 0);
        Run(2);
        // The two ends of the way lie evenly about the height 3.5 where the slider was put, so
        // they add up to 7: from 4.5 it would go down to 2.5.
        Assert.Equal(7 - top, slide.Position.Y, 0.05f);
    }
    [Fact]
    public void Who_stands_on_a_lift_keeps_his_feet_on_it()
    {
        var lift = Put("slider_pin", new(0, 5)).GetComponent<PinMove>()!;
        Run(0.5f);
        var slide = lift.Target.Transform;
        King.Transform.Position2D = slide.Position2D + new Vector2(0, 0.2f);
        Run(0.5f);
        // The distance between his feet and the slide when both are at rest is the measure; the
        // test keeps the largest deviation from it over both ways, 90 frames each.
        var (stands, furthest) = (King.Transform.Position.Y - slide.Position.Y, 0f);
        for (var way = 0; way < 2; way++)
        {
            lift.Move(default);
            for (var frame = 0; frame < 90; frame++)
            {
                Run(1 / 60f);
                furthest = MathF.Max(furthest, MathF.Abs(King.Transform.Position.Y - slide.Position.Y - stands));
            }
        }
        Assert.InRange(furthest, 0, 0.1f);
    }
}
