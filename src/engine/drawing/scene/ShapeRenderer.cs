using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// A filled outline whose points can move: a lake of lava that rises, a hill. It is filled with a liquid, a picture
/// that repeats, or a plain colour.
public sealed class ShapeRenderer : Renderer, IFieldHooks
{
    static readonly SKPaint paint = new() { IsAntialias = true };
    static readonly (float Way, float Strength)[] lightOfRim = [(0, 0.06f), (0.8f, 0.12f), (0.93f, 0.28f), (0.975f, 1), (1, 0)];
    static readonly SKPaint ink = new()
        { IsAntialias = true, IsStroke = true, StrokeJoin = SKStrokeJoin.Round, Color = new(0x2E, 0x16, 0x38) };

    [Designer] List<Vector2> points = [];
    [Designer] bool smooth = true;
    [Designer] string? fluid;
    [Designer] Sprite? sprite;

    /// Width of the dark outline, as everything on the board has one. Liquids have their own.
    [Designer] float outline = 0.06f;

    /// A plain colour is a ring of light then: strongest so far from the shape's own middle, and faint inside.
    [Designer] float rim;
    readonly List<Vector2> traced = [];
    SKShader? pattern;
    (Sprite? Sprite, SKColor Dye) patternOf;

    /// "lava" or another liquid. It joins with the drops of its kind.
    public string? Fluid => fluid;
    public Sprite? Sprite { get => sprite; set => sprite = value; }

    /// On this object, around the shape. Valid until points are added or removed.
    public ReadOnlySpan<Vector2> Points => CollectionsMarshal.AsSpan(points);
    public int PointCount { get => points.Count; set => CollectionsMarshal.SetCount(points, value); }
    public Vector2 GetPoint(int index) => points[index];
    public void SetPoint(int index, Vector2 place) => points[index] = place;

    public override Rect Bounds
    {
        get
        {
            if (points.Count == 0) return Rect.Around(Transform.Position2D, Vector2.Zero);
            var (min, max) = (points[0], points[0]);
            foreach (var point in points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Rect.FromCorners(min, max).Transformed(Transform.ToWorld);
        }
    }

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (fluid != null) FluidStyles.Of(fluid);
    }

    /// Adds the outline, in the world.
    internal void AddTo(SKPathBuilder path) => AddTo(path, Transform.ToWorld);

    /// The outline, on this object.
    internal SKPath Trace()
    {
        using var path = new SKPathBuilder();
        AddTo(path, Matrix3x2.Identity);
        return path.Detach();
    }

    void AddTo(SKPathBuilder path, in Matrix3x2 toPlace)
    {
        if (points.Count < 3) return;
        if (smooth) Spline.Trace(Points, closed: true, traced);
        var line = smooth ? traced : points;
        for (var i = 0; i < line.Count; i++)
        {
            var place = Vector2.Transform(line[i], toPlace);
            if (i == 0) path.MoveTo(place.X, place.Y);
            else path.LineTo(place.X, place.Y);
        }
        path.Close();
    }

    internal override bool AddLooks(ref HashCode looks)
    {
        looks.AddBytes(MemoryMarshal.AsBytes(Points));
        looks.Add((sprite, outline));
        return fluid == null && base.AddLooks(ref looks);
    }

    internal override void Paint(WorldPainter painter)
    {
        if (fluid != null)
        {
            painter.DrawFluid(fluid);
            return;
        }
        var canvas = painter.BeginOwn(rim > 0 ? Transform.ToWorld : Matrix3x2.Identity);
        using var path = new SKPathBuilder();
        AddTo(path, rim > 0 ? Matrix3x2.Identity : Transform.ToWorld);
        using var shape = path.Detach();
        paint.Shader = Pattern(painter);
        paint.Color = new(Tint.ToArgb());
        canvas.DrawPath(shape, paint);
        paint.Shader = null;
        if (outline > 0)
        {
            ink.StrokeWidth = outline;
            ink.Color = ink.Color.WithAlpha(paint.Color.Alpha);
            canvas.DrawPath(shape, ink);
        }
        painter.EndOwn();
    }

    /// The picture in its own size, side by side, from the origin of the world, dyed in the shape's colour.
    SKShader? Pattern(WorldPainter painter)
    {
        var wanted = (sprite, new SKColor(Tint.ToArgb()).WithAlpha(255));
        if (wanted == patternOf) return pattern;
        pattern?.Dispose();
        patternOf = wanted;
        if (rim > 0) return pattern = LightOfRim();
        if (sprite == null) return pattern = null;
        using var picture = painter.Cut(sprite);
        var unit = sprite.Bounds.Width / sprite.Source.Width;
        using var plain = picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest), SKMatrix.CreateScale(unit, -unit));
        using var dye = SKColorFilter.CreateBlendMode(patternOf.Dye, SKBlendMode.Modulate);
        return pattern = plain.WithColorFilter(dye);
    }

    SKShader LightOfRim() => SKShader.CreateRadialGradient(default, rim,
        Array.ConvertAll(lightOfRim, light => patternOf.Dye.WithAlpha((byte)(255 * light.Strength))),
        Array.ConvertAll(lightOfRim, static light => light.Way), SKShaderTileMode.Clamp);

    protected internal override void OnDestroyed() => pattern?.Dispose();
}
