/*
 * Checks how a scene is fitted into a window and what a display draws. ViewFit is tested by
 * numbers alone, while Display goes through the same steps with OpenGL and in memory, and must
 * give the same colours at three places. The last test can run its check just where no desktop is
 * present, and returns early elsewhere.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

public class DisplayTests
{
    [Theory]
    [InlineData(540, 960, 0, 0, 1080, 1920)]        // the scene's own shape
    [InlineData(1920, 1080, -1166.67, 0, 3413.33, 1920)] // a monitor: the height is filled, the sides are wider
    [InlineData(540, 1200, 0, -240, 1080, 2400)]    // a tall window
    public void Scene_shows_whole_in_every_window(int width, int height, float left, float top, float w, float h)
    {
        // For 1920 by 1080, the height of 1080 pixels shows 1920 units, so the width shows 1920 *
        // 1920 / 1080 = 3413.33. The scene takes 1080 of them, and half of the rest, 1166.67, lies
        // to its left.
        var fit = new ViewFit(width, height);

        Assert.Equal(left, fit.Visible.Left, 0.01);
        Assert.Equal(top, fit.Visible.Top, 0.01);
        Assert.Equal(w, fit.Visible.Width, 0.01);
        Assert.Equal(h, fit.Visible.Height, 0.01);
        Assert.Equal(new Vector2(540, 960), fit.FromPixels(new Vector2(width, height) / 2));
    }

    /// Twice in one process, since a display left behind by the first would break the second.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Same_picture_with_and_without_open_gl(bool openGl)
    {
        for (var i = 0; i < 2; i++)
        {
            using var display = openGl ? Display.OpenOffscreen(270, 480) : Display.InMemory(270, 480);
            var layer = display.CreateLayer(20, 20);
            layer.Canvas.Clear(SKColors.Lime);
            display.Begin(SKColors.Navy);
            // Drawing is in scene units, four to a pixel here (1080 / 270), so this fills the
            // lower right quarter, from pixel (135, 240) on.
            using (var red = new SKPaint { Color = SKColors.Red }) display.Canvas.DrawRect(540, 960, 540, 960, red);
            using (var picture = layer.Snapshot())
                display.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default);
            using var pixels = display.ReadPixels();
            display.End();

            Assert.Equal(SKColors.Navy, pixels.GetPixel(200, 100));
            Assert.Equal(SKColors.Red, pixels.GetPixel(269, 479));
            Assert.Equal(SKColors.Lime, pixels.GetPixel(2, 2));
        }
    }

    [Fact]
    public void Window_without_desktop_tells_what_to_do()
    {
        if (Environment.GetEnvironmentVariable("DISPLAY") != null
            || Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") != null) return;

        var problem = Assert.Throws<DisplayException>(() => Display.OpenWindow("Lavafall"));

        Assert.Contains("Start the game from a desktop session", problem.Message);
    }
}
