namespace Lavafall.Engine.Tests.Drawing;

/// Where a window comes back when the screen is another one than last time.
public sealed class WindowPlaceTests
{
    [Theory]
    [InlineData(100, 50, 540, 960, 100, 50, 540, 960)]              // it fits as it was
    [InlineData(3000, 200, 540, 960, 1380, 120, 540, 960)]          // its monitor is gone
    [InlineData(-900, -900, 540, 960, 0, 0, 540, 960)]
    [InlineData(0, 0, 2160, 3840, 0, 0, 577, 1026)]                 // it was larger than this screen
    public void It_lies_on_the_screen(int x, int y, int width, int height, int left, int top, int wide, int high) =>
        Assert.Equal(new WindowPlace(left, top, wide, high),
            new WindowPlace(x, y, width, height).FitInto(0, 0, 1920, 1080));
}
