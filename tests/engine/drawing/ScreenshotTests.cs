/*
 * Runs a game for the tests that derive from it and gives them its pictures as bitmaps, by way of
 * one temporary file.
 */
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// A game whose picture tests look at.
public abstract class ScreenshotTests(PictureMode mode) : IDisposable
{
    readonly string file = Path.GetTempFileName();

    private protected TestRuntime Game { get; } = new(Checkout.Content, mode);

    public void Dispose()
    {
        Game.Dispose();
        File.Delete(file);
        Assert.Empty(Game.Errors);
        GC.SuppressFinalize(this);
    }

    /// Of the next frame.
    private protected SKBitmap Screenshot()
    {
        // The file is named before the frame that writes it, so each call moves the game on by one
        // frame.
        Game.Runtime.Picture.ScreenshotFile = file;
        Game.Frames(1);
        return SKBitmap.Decode(file);
    }

    /// Of the photo that was taken last.
    private protected SKColor MiddleOfPhoto()
    {
        using var photo = new SKBitmap(9, 9);
        using (var canvas = new SKCanvas(photo))
        using (var paint = new SKPaint()) Game.Runtime.Picture.Photo.Draw(canvas, new(0, 0, 9, 9), paint);
        return photo.GetPixel(4, 4);
    }
}
