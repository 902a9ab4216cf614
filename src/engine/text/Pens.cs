using SkiaSharp;

namespace Lavafall.Engine.Lettering;

/// The tools that all texts share, since they are drawn one after the other.
internal sealed class Pens : IDisposable
{
    public readonly SKPaint Fill = new() { IsAntialias = true };
    public readonly SKPaint Ink = new()
    {
        IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round,
    };
    public readonly SKPaint Fade = new();
    public readonly SKTextBlobBuilder Builder = new();
    public readonly List<ushort> Ids = [];
    public readonly List<SKPoint> Places = [];

    public void Dispose()
    {
        Fill.Dispose();
        Ink.Dispose();
        Fade.Dispose();
        Builder.Dispose();
    }
}
