using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The game's picture in plain memory, for tests and stills on machines without OpenGL.
sealed class MemoryDisplay : Display
{
    readonly SKSurface surface;

    public MemoryDisplay(int width, int height)
    {
        Fit = new(width, height);
        surface = CreateSurface(new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
    }

    private protected override SKSurface Surface => surface;

    private protected override SKSurface CreateSurface(SKImageInfo info) => SKSurface.Create(info)
        ?? throw new InvalidOperationException($"A picture of {info.Width} x {info.Height} pixels cannot be made");

    private protected override void Release() => surface.Dispose();
}
