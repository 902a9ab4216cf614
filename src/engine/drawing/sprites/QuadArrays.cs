using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Room for a fixed number of tinted four-cornered pictures, in the form in which the canvas wants them.
sealed class QuadArrays
{
    public readonly SKPoint[] Corners, Pixels;
    public readonly SKColor[] Tints;
    public readonly ushort[] Indices;

    public QuadArrays(int quads)
    {
        Corners = new SKPoint[quads * 4];
        Pixels = new SKPoint[quads * 4];
        Tints = new SKColor[quads * 4];
        Indices = new ushort[quads * 6];
        ReadOnlySpan<byte> triangles = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < Indices.Length; i++) Indices[i] = (ushort)(i / 6 * 4 + triangles[i % 6]);
    }

    /// Corners run from the left top clockwise.
    public void Set(int quad, SKRect source, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color tint)
    {
        var i = quad * 4;
        Corners[i] = new(a.X, a.Y);
        Corners[i + 1] = new(b.X, b.Y);
        Corners[i + 2] = new(c.X, c.Y);
        Corners[i + 3] = new(d.X, d.Y);
        Pixels[i] = new(source.Left, source.Top);
        Pixels[i + 1] = new(source.Right, source.Top);
        Pixels[i + 2] = new(source.Right, source.Bottom);
        Pixels[i + 3] = new(source.Left, source.Bottom);
        Tints.AsSpan(i, 4).Fill(tint.ToArgb());
    }

    public void Take(QuadArrays from, int quads)
    {
        from.Corners.AsSpan(0, quads * 4).CopyTo(Corners);
        from.Pixels.AsSpan(0, quads * 4).CopyTo(Pixels);
        from.Tints.AsSpan(0, quads * 4).CopyTo(Tints);
    }

    /// Makes the rest invisible: all its corners fall together.
    public void Blank(int from) => Corners.AsSpan(from * 4).Clear();
}
