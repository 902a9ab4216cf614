using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// How far the light of lava, fire and blasts gets on the board. It flows from cell to cell, around corners, and dies in walls.
/// What comes of it are two tiny pictures: its colour; and the way to where it comes from, with whether that is behind all things.
sealed class LightField : IDisposable
{
    /// In view units. The field goes on beyond the scene, as far as lava there would be seen.
    internal const float Cell = 20;
    const int Margin = 15, Columns = (int)(ViewFit.Width / Cell) + Margin * 2, Rows = (int)(ViewFit.Height / Cell) + Margin * 2;

    /// How far a pool of lava shines, in view units. Right beside it, its light has the strength 1.
    internal const float Reach = 300;

    /// What a cell full of wall lets through.
    const float ThroughWall = 0.3f;

    /// Fainter light isn't seen.
    const float Faintest = 0.06f;

    const float Diagonal = Cell * 1.4142f;

    static readonly int noWay = Pack(new(0.5f, 0.5f, 0));
    static readonly Vector3 glare = new(1, 0.86f, 0.6f);
    static readonly SKMatrix toView = SKMatrix.CreateScaleTranslation(Cell, Cell, -Margin * Cell, -Margin * Cell);
    static readonly SKPaint fill = new() { IsAntialias = true };

    readonly float[] light = new float[Columns * Rows], soft = new float[Columns * Rows], walls = new float[Columns * Rows];
    /// And whether the light comes from behind.
    readonly Vector4[] colors = new Vector4[Columns * Rows];
    readonly int[] shine = new int[Columns * Rows], ways = new int[Columns * Rows];
    SKImage? shinePicture, wayPicture;
    int left, top, right, bottom;
    bool isDark;

    internal void Clear()
    {
        Array.Clear(light);
        Array.Clear(walls);
        (left, top, right, bottom) = (Columns, Rows, -1, -1);
    }

    /// What stops the light.
    internal void AddWalls(SKPath shape, in Matrix3x2 boardToView) => Cover(shape, boardToView, walls);

    /// Something at a place of the view shines this far. Many small things together shine farther than one.
    internal void Add(Vector2 at, Color color, float reach, bool gathers = false, bool isBehind = false)
    {
        var (x, y) = ((int)MathF.Floor(at.X / Cell) + Margin, (int)MathF.Floor(at.Y / Cell) + Margin);
        if (x < 0 || y < 0 || x >= Columns || y >= Rows || reach < Cell) return;
        ref var here = ref light[y * Columns + x];
        here = gathers ? Math.Min(Math.Max(here, reach * 0.6f) + reach * 0.12f, reach) : Math.Max(here, reach);
        colors[y * Columns + x] = new(color.R, color.G, color.B, isBehind ? 1 : 0);
        var far = (int)(reach / Cell) + 2;
        (left, right) = (Math.Min(left, x - far), Math.Max(right, x + far));
        (top, bottom) = (Math.Min(top, y - far), Math.Max(bottom, y + far));
    }

    /// A whole lake shines.
    internal void Add(SKPath lake, in Matrix3x2 boardToView, Color color, float reach)
    {
        Array.Clear(soft);
        Cover(lake, boardToView, soft);
        for (var i = 0; i < soft.Length; i++)
            if (soft[i] > 0.3f) Add(new((i % Columns - Margin + 0.5f) * Cell, (i / Columns - Margin + 0.5f) * Cell), color, reach);
    }

    /// After all that shines has been added. Marks the area in which it is seen.
    internal void Spread(SeenArea? lit)
    {
        (left, top, right, bottom) = (Math.Max(left, 1), Math.Max(top, 1), Math.Min(right, Columns - 2), Math.Min(bottom, Rows - 2));
        for (var i = 0; i < 2; i++)
        {
            for (var y = top; y <= bottom; y++)
                for (var x = left; x <= right; x++) Take(y * Columns + x, -1, -Columns);
            for (var y = bottom; y >= top; y--)
                for (var x = right; x >= left; x--) Take(y * Columns + x, 1, Columns);
        }
        Array.Clear(soft);
        Soften(light, soft);
        Soften(soft, light);
        Paint(lit);
    }

    /// Beyond it there is no light, in view units.
    internal SKRect Area => right < left ? SKRect.Empty
        : new((left - Margin) * Cell, (top - Margin) * Cell, (right + 1 - Margin) * Cell, (bottom + 1 - Margin) * Cell);

    /// As paint in view units.
    internal SKShader Shine => AsPaint(shinePicture!);
    internal SKShader Ways => AsPaint(wayPicture!);

    public void Dispose()
    {
        shinePicture?.Dispose();
        wayPicture?.Dispose();
    }

    static SKShader AsPaint(SKImage picture) => picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
        new SKSamplingOptions(SKFilterMode.Linear), toView);

    /// The brightest of four neighbours, less what is lost on the way.
    void Take(int i, int beside, int above)
    {
        var (from, best) = (i + beside, light[i + beside] - Cell);
        if (light[i + above] - Cell is var next && next > best) (from, best) = (i + above, next);
        if (light[i + above + 1] - Diagonal is var second && second > best) (from, best) = (i + above + 1, second);
        if (light[i + above - 1] - Diagonal is var third && third > best) (from, best) = (i + above - 1, third);
        best *= 1 - (1 - ThroughWall) * walls[i];
        if (best <= light[i]) return;
        (light[i], colors[i]) = (best, colors[from]);
    }

    void Soften(float[] from, float[] to)
    {
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++)
            {
                var i = y * Columns + x;
                to[i] = from[i] * 0.4f + (from[i - 1] + from[i + 1] + from[i - Columns] + from[i + Columns]) * 0.15f;
            }
    }

    void Paint(SeenArea? lit)
    {
        var wasDark = isDark;
        isDark = right < left;
        if (isDark && wasDark) return;
        Array.Clear(shine);
        Array.Fill(ways, noWay);
        for (var y = top; y <= bottom; y++)
            for (var x = left; x <= right; x++)
            {
                var i = y * Columns + x;
                // Also where it is dark: beside it is light, and between two cells there is some of both.
                var way = new Vector2(light[i + 1] - light[i - 1], light[i + Columns] - light[i - Columns]) / (Cell * 2);
                if (way.LengthSquared() > 1) way = Vector2.Normalize(way);
                ways[i] = Pack(new(way * 0.5f + new Vector2(0.5f), colors[i].W));
                var strength = (light[i] / Reach - Faintest) / (1 - Faintest);
                if (strength <= 0) continue;
                shine[i] = Pack(ColorOf(colors[i].AsVector3(), strength));
                lit?.Add(SKRect.Create((x - Margin - 2) * Cell + 1, (y - Margin - 2) * Cell + 1, Cell * 5 - 2, Cell * 5 - 2));
            }
        Renew(ref shinePicture, shine);
        Renew(ref wayPicture, ways);
    }

    /// The weaker the light, the deeper its colour; what is brighter than lava glares.
    static Vector3 ColorOf(Vector3 color, float strength)
    {
        if (strength > 1) return Vector3.Lerp(color, glare, Math.Min((strength - 1) / 2.5f, 1));
        var deep = Vector3.One - color;
        return color * strength * (0.6f + 0.4f * strength) * (Vector3.One - deep * (1 - strength));
    }

    static int Pack(Vector3 color)
    {
        color *= 255;
        return unchecked((int)0xFF000000) | (int)color.X << 16 | (int)color.Y << 8 | (int)color.Z;
    }

    static void Renew(ref SKImage? picture, int[] pixels)
    {
        picture?.Dispose();
        picture = SKImage.FromPixelCopy(new SKImageInfo(Columns, Rows, SKColorType.Bgra8888, SKAlphaType.Opaque),
            MemoryMarshal.AsBytes(pixels.AsSpan()));
    }

    /// How full of a shape each cell is.
    static void Cover(SKPath shape, in Matrix3x2 shapeToView, float[] cover)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Columns, Rows, SKColorType.Alpha8));
        surface.Canvas.SetMatrix(toView.Invert());
        surface.Canvas.Concat(shapeToView.ToSkia());
        surface.Canvas.DrawPath(shape, fill);
        using var drawn = surface.PeekPixels();
        var bytes = drawn.GetPixelSpan();
        for (var i = 0; i < cover.Length; i++) cover[i] = Math.Max(cover[i], bytes[i / Columns * drawn.RowBytes + i % Columns] / 255f);
    }
}
