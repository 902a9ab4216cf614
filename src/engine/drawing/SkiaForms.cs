using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Places and areas as the canvas wants them.
static class SkiaForms
{
    internal static SKMatrix ToSkia(this in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    internal static SKRect ToSkia(this Rect area) => new(area.X, area.Y, area.Max.X, area.Max.Y);
}
