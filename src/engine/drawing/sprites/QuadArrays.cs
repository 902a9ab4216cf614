using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Room for a fixed number of tinted four-cornered pictures, in the form in which the canvas wants them.
sealed partial class QuadArrays
{
    readonly SKPoint[] corners, pixels;
    readonly SKColor[] tints;
    readonly ushort[] indices;

    public QuadArrays(int quads)
    {
        corners = new SKPoint[quads * 4];
        pixels = new SKPoint[quads * 4];
        tints = new SKColor[quads * 4];
        indices = new ushort[quads * 6];
        ReadOnlySpan<byte> triangles = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + triangles[i % 6]);
    }

    /// Corners run from the left top clockwise.
    public void Set(int quad, SKRect source, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color tint)
    {
        var i = quad * 4;
        corners[i] = new(a.X, a.Y);
        corners[i + 1] = new(b.X, b.Y);
        corners[i + 2] = new(c.X, c.Y);
        corners[i + 3] = new(d.X, d.Y);
        pixels[i] = new(source.Left, source.Top);
        pixels[i + 1] = new(source.Right, source.Top);
        pixels[i + 2] = new(source.Right, source.Bottom);
        pixels[i + 3] = new(source.Left, source.Bottom);
        tints.AsSpan(i, 4).Fill(tint.ToArgb());
    }

    /// Lets its last two corners be transparent.
    public void Fade(int quad)
    {
        foreach (ref var tint in tints.AsSpan(quad * 4 + 2, 2)) tint = tint.WithAlpha(0);
    }

    /// Draws the first ones with one command. The library's own class for this takes whole arrays only, and leaves an
    /// object to the collector at every call, dozens in a frame: hence its native functions.
    /// `plain` ones have no other colour than their tint.
    public unsafe void Draw(SKCanvas canvas, int quads, SKPaint paint, bool plain = false)
    {
        nint triangles;
        fixed (SKPoint* firstCorner = corners, firstPixel = pixels)
        fixed (SKColor* firstTint = tints)
        fixed (ushort* firstIndex = indices)
            triangles = MakeTriangles(SKVertexMode.Triangles, quads * 4, firstCorner, firstPixel, firstTint, quads * 6, firstIndex);
        DrawTriangles(canvas.Handle, triangles, plain ? SKBlendMode.DstIn : SKBlendMode.Modulate, paint.Handle);
        Free(triangles);
    }

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_make_copy")]
    private static unsafe partial nint MakeTriangles(SKVertexMode mode, int cornerCount, SKPoint* corners, SKPoint* pixels,
        SKColor* tints, int indexCount, ushort* indices);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_canvas_draw_vertices")]
    private static partial void DrawTriangles(nint canvas, nint triangles, SKBlendMode mode, nint paint);

    [LibraryImport("libSkiaSharp", EntryPoint = "sk_vertices_unref")]
    private static partial void Free(nint triangles);
}
