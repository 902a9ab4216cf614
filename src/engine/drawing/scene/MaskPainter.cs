using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Draws neighbours in the order that are masked alike on a sheet of their own and cuts it with the masks.
sealed class MaskPainter(SpriteBatch batch)
{
    static readonly SKPaint keepInside = new() { BlendMode = SKBlendMode.DstIn };
    static readonly SKPaint keepOutside = new() { BlendMode = SKBlendMode.DstOut };
    Masking current;

    /// Before each renderer, and once more with `None` at the end.
    internal void Switch(SKCanvas canvas, Masking masking, in Matrix3x2 toView)
    {
        if (masking == current) return;
        batch.Flush();
        if (current != Masking.None) Cut(canvas, toView);
        current = masking;
        if (masking == Masking.None) return;
        canvas.Save();
        if (masking == Masking.InsideMask) canvas.ClipRect(Area(toView));
        canvas.SaveLayer();
    }

    void Cut(SKCanvas canvas, in Matrix3x2 toView)
    {
        canvas.SaveLayer(current == Masking.InsideMask ? keepInside : keepOutside);
        foreach (var mask in SpriteMask.All)
            if (mask.Sprite is { } sprite) batch.Draw(sprite, mask.Transform.ToWorld * toView, Look.Plain);
        batch.Flush();
        canvas.Restore();
        canvas.Restore();
        canvas.Restore();
    }

    /// Nothing can be seen beyond the masks, so nothing is drawn there.
    static SKRect Area(in Matrix3x2 toView)
    {
        Rect? area = null;
        foreach (var mask in SpriteMask.All) area = area?.Encapsulate(mask.Bounds) ?? mask.Bounds;
        return area is { } world ? world.Transformed(toView).ToSkia() : SKRect.Empty;
    }
}
