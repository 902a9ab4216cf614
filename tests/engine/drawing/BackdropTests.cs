using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

public sealed class BackdropTests : IDisposable
{
    readonly TestRuntime game = new(Checkout.Content, PictureMode.OffscreenGl);
    readonly string file = Path.GetTempFileName();

    public void Dispose()
    {
        game.Dispose();
        File.Delete(file);
        Assert.Empty(game.Errors);
    }

    /// Wherever the camera goes, the scene behind the board leaves no hole: while it moves and when it has stopped.
    [Theory]
    [InlineData(0, 0, 9.6f)]
    [InlineData(3, -4, 6)]
    [InlineData(-60, 45, 9.6f)]
    [InlineData(25, 8, 20)]
    public void FillsTheWindow(float x, float y, float size)
    {
        game.Runtime.Scenes.Load("stage");
        game.Frames(1);
        var camera = Camera.Main!;
        camera.Background = new(1, 0, 1);
        (camera.Transform.Position2D, camera.Size) = (new(x, y), size);
        for (var frame = 0; frame < 2; frame++)
        {
            new GameDriver(game.Runtime).Screenshot(file);
            using var picture = SKBitmap.Decode(file);
            foreach (var pixel in picture.Pixels) Assert.NotEqual(new SKColor(255, 0, 255), pixel);
        }
    }
}
