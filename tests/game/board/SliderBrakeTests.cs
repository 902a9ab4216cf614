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
        Assert.InRange(slide.Position.Y, 2, top - 0.3f);
        slider.Move(default);
        Run(2);
        Assert.Equal(top, slide.Position.Y, 0.05f);
        slider.Move(default);
        Run(1);
        King.Transform.Position += new Vector3(6, 0, 0);
        Run(2);
        Assert.Equal(7 - top, slide.Position.Y, 0.05f);
    }
}
