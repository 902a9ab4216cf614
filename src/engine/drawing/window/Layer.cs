using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// A picture on the graphics device that is drawn on first and used afterwards. It must be disposed, at the latest
/// by its display: one left to the garbage collector is freed on a foreign thread and takes the process down.
public sealed class Layer : IDisposable
{
    static readonly SKPaint replace = new() { BlendMode = SKBlendMode.Src };

    readonly Display owner;
    readonly SKSurface surface;
    bool disposed;

    internal Layer(Display owner, SKSurface surface)
    {
        this.owner = owner;
        this.surface = surface;
    }

    public SKCanvas Canvas => surface.Canvas;

    /// The picture so far. Dispose it before the layer is drawn on again, or the device copies the whole layer.
    public SKImage Snapshot() => surface.Snapshot();

    /// Copies the picture to the left top corner of a canvas, over everything that is there.
    public void Draw(SKCanvas canvas) => canvas.DrawSurface(surface, 0, 0, replace);

    public void Dispose()
    {
        if (disposed) return;
        disposed = true;
        surface.Dispose();
        owner.Forget(this);
    }
}
