namespace Lavafall.Engine.Tests.Times;

public class ClockTests
{
    [Theory]
    [InlineData(1 / 60f, 60)]
    [InlineData(0.0155f, 60)]      // a frame within 2 ms counts as a whole one
    [InlineData(1 / 30f, 120)]
    [InlineData(1 / 120f, 30)]
    [InlineData(0.5f, 180)]        // a hitch: three steps, the rest is dropped
    public void Sixty_frames_have_so_many_fixed_steps(float frame, int steps)
    {
        var clock = new Clock();
        var total = 0;
        for (var i = 0; i < 60; i++) total += clock.Advance(frame);
        Assert.Equal(steps, total);
    }
}
