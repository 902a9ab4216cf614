using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

public sealed class BackdropTests() : ScreenshotTests(PictureMode.OffscreenGl)
{
    /// Wherever the camera goes, the scene behind the board leaves no hole: while it moves and when it has stopped.
    [Theory]
    [InlineData(0, 0, 9.6f)]
    [InlineData(3, -4, 6)]
    [InlineData(-60, 45, 9.6f)]
    [InlineData(25, 8, 20)]
    public void Fills_the_window(float x, float y, float size)
    {
        Game.Runtime.Scenes.Load("stage");
        Game.Frames(1);
        var camera = Camera.Main!;
        camera.Background = new(1, 0, 1);
        (camera.Transform.Position2D, camera.Size) = (new(x, y), size);
        for (var frame = 0; frame < 2; frame++)
        {
            using var picture = Screenshot();
            foreach (var pixel in picture.Pixels) Assert.NotEqual(new SKColor(255, 0, 255), pixel);
        }
    }

    /// The ground behind the board is kept as a picture; what changes on it must be seen all the same.
    [Fact]
    public void Shows_what_moves_behind_the_board()
    {
        Game.Runtime.Scenes.Load("stage");
        var shape = new SceneObject("mark").AddComponent<ShapeRenderer>();
        (shape.Color, shape.SortingOrder, shape.PointCount) = (new(1, 0, 1), -1, 4);
        for (var i = 0; i < 4; i++) shape.SetPoint(i, new(i is 1 or 2 ? 1 : -1, i < 2 ? -1 : 1));
        foreach (var place in (float[])[0, 3])
        {
            shape.Transform.Position2D = new(place, 0);
            Game.Frames(3);
            using var picture = Screenshot();
            var scale = picture.Height / (2 * Camera.RestingSize);
            for (var x = 0; x <= 3; x += 3)
            {
                var pixel = picture.GetPixel((int)(picture.Width / 2 + x * scale), picture.Height / 2);
                Assert.Equal(x == place, pixel == new SKColor(255, 0, 255));
            }
        }
    }

    /// Many scenes end with a thin veil. Where it lay twice, a dark line would run through wide windows.
    [Theory, InlineData(3840, 2160), InlineData(1920, 1080), InlineData(1000, 300), InlineData(540, 1200)]
    public void Copies_meet_without_a_line(int width, int height)
    {
        var half = new Color[1240];
        Array.Fill(half, new(1, 1, 1, 0.5f));
        var veil = Sprite.FromPixels("veil", 1240, 1, half);
        veil.Data = veil.Data with
        {
            View = Rect.Around(Vector2.Zero, new(10.8f, 19.2f)), Bounds = veil.Bounds with { Y = -9.6f, Height = 19.2f },
        };
        using var display = Display.InMemory(width, height);
        using var batch = new SpriteBatch();
        display.Begin(SKColors.Black);
        batch.Begin(display.Canvas);
        batch.DrawScene(veil, display.Fit.Visible, new(100, 0, 0, -100, 540, 960), Look.Plain);
        batch.Flush();
        using var picture = display.ReadPixels();
        for (var x = 0; x < width; x++) Assert.Equal(picture.GetPixel(width / 2, height / 2), picture.GetPixel(x, height / 2));
        for (var y = 0; y < height; y++) Assert.Equal(picture.GetPixel(width / 2, height / 2), picture.GetPixel(width / 2, y));
        veil.Sheet.Dispose();
    }
}
