using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Draws sprites, hundreds with one command as long as they share a sheet and a look. Whoever draws something else on
/// the canvas in between calls `Flush` first. Matrices lead from the sprite's own world units, y up, to view units.
public sealed class SpriteBatch(Display? display = null) : IDisposable
{
    const int MaxQuads = 4096;

    /// Drivers may bend the pattern of a turned picture that reaches far out of the view. In view units.
    const float LongestTurned = 700;

    const float StepsInPixel = 256;

    readonly QuadArrays quads = new(MaxQuads);
    readonly SKPaint paint = new();
    SKCanvas? canvas;
    Sheet? sheet;
    SKRect materialArea;
    Blend blend;
    Material? material;
    int count;

    /// The square of the most pixels of the sheet that lie on one view unit.
    float finest;

    /// Drawing commands since the last `Begin`.
    public int Commands { get; private set; }

    public void Begin(SKCanvas target)
    {
        if (count > 0) throw new InvalidOperationException("The last picture was not finished: call Flush");
        canvas = target;
        Commands = 0;
    }

    public void Draw(Sprite sprite, in Matrix3x2 toView, in Look look)
    {
        // A scene in layers has no picture of its own.
        if (sprite.Source.IsEmpty)
            foreach (var part in sprite.Parts) Draw(part, toView, look);
        else DrawPiece(sprite, sprite.Source, sprite.Bounds, toView, look);
    }

    /// Draws a rectangle of the sprite's sheet at a rectangle of its world units.
    internal void DrawPiece(Sprite sprite, SKRect source, Rect place, in Matrix3x2 toView, in Look look) =>
        DrawPiece(sprite, source, place.Min, place.Max, toView, look);

    /// Pieces that share corners have them at the very same place, or now and then a pixel is left between them.
    internal void DrawPiece(Sprite sprite, SKRect source, Vector2 min, Vector2 max, in Matrix3x2 toView, in Look look)
    {
        var (leftTop, rightTop) = (Snap(Vector2.Transform(new(min.X, max.Y), toView)), Snap(Vector2.Transform(max, toView)));
        var (leftBottom, rightBottom) = (Snap(Vector2.Transform(min, toView)), Snap(Vector2.Transform(new(max.X, min.Y), toView)));
        var (columns, rows) = toView.M12 == 0 ? (1, 1) : (Parts(leftBottom, rightBottom), Parts(leftBottom, leftTop));
        var (width, height) = (source.Width / columns, source.Height / rows);
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < columns; x++)
            {
                var tint = Prepare(sprite.Sheet, look, sprite.Source);
                Add(SKRect.Create(source.Left + x * width, source.Bottom - (y + 1) * height, width, height),
                    At(x, y + 1), At(x + 1, y + 1), At(x + 1, y), At(x, y), tint);
            }

        Vector2 At(int x, int y) => Vector2.Lerp(Vector2.Lerp(leftBottom, rightBottom, (float)x / columns),
            Vector2.Lerp(leftTop, rightTop, (float)x / columns), (float)y / rows);
    }

    static int Parts(Vector2 from, Vector2 to) => Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / LongestTurned));

    static Vector2 Snap(Vector2 corner) =>
        new(MathF.Round(corner.X * StepsInPixel) / StepsInPixel, MathF.Round(corner.Y * StepsInPixel) / StepsInPixel);

    /// Draws any four corners, in view units and around the shape, filled from a rectangle of the sheet. Bent things
    /// such as ropes are rows of these.
    public void DrawQuad(Sheet from, SKRect source, Vector2 leftTop, Vector2 rightTop, Vector2 rightBottom,
        Vector2 leftBottom, in Look look) =>
        DrawQuad(from, source, leftTop, rightTop, rightBottom, leftBottom, look, source);

    /// A piece of a sprite that fills a larger area of the sheet, on which an effect works as a whole.
    internal void DrawQuad(Sheet from, SKRect source, Vector2 leftTop, Vector2 rightTop, Vector2 rightBottom,
        Vector2 leftBottom, in Look look, SKRect area)
    {
        var tint = Prepare(from, look, area);
        Add(source, leftTop, rightTop, rightBottom, leftBottom, tint);
    }

    /// The same in one plain colour.
    public void DrawQuad(Sheet from, Vector2 leftTop, Vector2 rightTop, Vector2 rightBottom, Vector2 leftBottom,
        in Look look) => DrawQuad(from, SKRect.Create(1, 1, Sheet.WhiteSize - 2, Sheet.WhiteSize - 2),
            leftTop, rightTop, rightBottom, leftBottom, look);

    /// In one plain colour that fades into nothing towards the last two corners.
    internal void DrawFading(Sheet from, Vector2 a, Vector2 b, Vector2 farB, Vector2 farA, Color color)
    {
        DrawQuad(from, a, b, farB, farA, color);
        quads.Fade(count - 1);
    }

    /// The same, and only the shapes of what is drawn: all in one ink.
    internal Detour OutlinesOn(SKCanvas other)
    {
        var detour = On(other);
        DrawsOutlines = true;
        return detour;
    }

    internal bool DrawsOutlines { get; private set; }
    internal Color Ink { get; set; } = Color.Black;

    /// It covers the colours of what is drawn. Otherwise they dye it.
    internal bool IsInkOpaque
    {
        get;
        set
        {
            if (field != value) Flush();
            field = value;
        }
    }

    /// Draws on another canvas until the answer is disposed.
    internal Detour On(SKCanvas other)
    {
        Flush();
        var usual = canvas;
        canvas = other;
        return new(this, usual);
    }

    internal readonly struct Detour(SpriteBatch batch, SKCanvas? usual) : IDisposable
    {
        public void Dispose()
        {
            try { batch.Flush(); }
            finally { (batch.canvas, batch.DrawsOutlines) = (usual, false); }
        }
    }

    /// Sends everything collected so far to the canvas.
    public void Flush()
    {
        if (count == 0) return;
        var waiting = count;
        count = 0;
        paint.Shader = material?.Shader(sheet!, materialArea) ?? sheet!.ShaderFor(PixelsOf(finest));
        finest = 0;
        paint.BlendMode = blend switch
        {
            Blend.Additive => SKBlendMode.Plus,
            Blend.Multiply => SKBlendMode.Multiply,
            _ => SKBlendMode.SrcOver,
        };
        quads.Draw(canvas!, waiting, paint, DrawsOutlines && IsInkOpaque);
        Commands++;
    }

    /// Of the sheet, on one of the window.
    float PixelsOf(float square) => MathF.Sqrt(square) / Math.Abs(canvas!.TotalMatrix.ScaleX);

    public void Dispose() => paint.Dispose();

    void Add(SKRect source, Vector2 leftTop, Vector2 rightTop, Vector2 rightBottom, Vector2 leftBottom, Color tint)
    {
        // A plain colour is a stretched pixel.
        if (source.Width > Sheet.WhiteSize)
        {
            // The inner side of a bend is the shorter one.
            var across = source.Width * source.Width / Math.Min(Vector2.DistanceSquared(leftTop, rightTop),
                Vector2.DistanceSquared(leftBottom, rightBottom));
            var along = source.Height * source.Height / Vector2.DistanceSquared(rightTop, rightBottom);
            var most = Math.Max(across, along);
            if (finest > 0 && sheet!.DrawsFromOneCopy && sheet.HalvingsFor(PixelsOf(most)) != sheet.HalvingsFor(PixelsOf(finest))) Flush();
            finest = Math.Max(finest, most);
        }
        quads.Set(count++, source, leftTop, rightTop, rightBottom, leftBottom, tint);
    }

    /// Makes room for one more picture, and tells its tint.
    Color Prepare(Sheet next, in Look look, SKRect area)
    {
        if (canvas == null) throw new InvalidOperationException("Nothing can be drawn before Begin");
        // A picture that can't be unpacked fails here, before anything is drawn with it.
        if (next != sheet)
        {
            if (display != null) next.MakeReady(display);
            _ = next.Shader;
        }
        var effect = DrawsOutlines ? null : look.Effect;
        if (count == MaxQuads || next != sheet || look.Blend != blend || !ReferenceEquals(effect, material)
            || effect is not null && area != materialArea) Flush();
        (sheet, blend, material, materialArea) = (next, look.Blend, effect, area);
        return DrawsOutlines ? Ink.WithAlpha(look.FullTint.A) : look.FullTint;
    }
}
