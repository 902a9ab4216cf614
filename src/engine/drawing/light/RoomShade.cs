using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Beside a shape that is a room: the shadows that its walls throw on the wall behind, to the lower left, and how dim it is in
/// the corner that the light doesn't reach. Worked out once, as a small soft picture.
public sealed class RoomShade : Renderer
{
    /// Where a shadow lies from the wall that throws it, in units of the room.
    static readonly Vector2 thrown = new(-0.27f, -0.36f);

    /// How soft a thrown shadow is, and the dimness beside all walls.
    const float Sharp = 0.06f, Soft = 0.42f;

    /// Pixels of the picture for a unit, and how strong each part of it is.
    const float Density = 18;
    const float Throwing = 0.9f, Hollow = 0.45f, Dimness = 0.25f;

    static readonly SKPaint paint = new() { IsAntialias = true };

    /// How much a fire can do there: little against the daylight.
    [Designer] float fire = 1;

    [PerGame] static readonly List<RoomShade> all = [];
    SKShader? picture;
    SKPath? room;

    internal static List<RoomShade> All => all;
    internal SKPath? Outline => room;
    internal float Fire => fire;

    public override Rect Bounds => Need<ShapeRenderer>().Bounds;

    /// All walls of the board, on this object.
    public void SetWalls(WallShape walls)
    {
        Forget();
        room = Need<ShapeRenderer>().Trace();
        picture = Draw(room, walls.Outline);
    }

    internal override void Paint(WorldPainter painter)
    {
        if (picture == null) return;
        var canvas = painter.BeginOwn(Transform.ToWorld);
        (paint.Shader, paint.Color) = (picture, new(Tint.ToArgb()));
        canvas.DrawPath(room, paint);
        paint.Shader = null;
        painter.EndOwn();
    }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
    protected internal override void OnDestroyed() => Forget();

    static SKShader Draw(SKPath room, SKPath walls)
    {
        var box = room.Bounds;
        using var surface = SKSurface.Create(new SKImageInfo(
            (int)MathF.Ceiling(box.Width * Density), (int)MathF.Ceiling(box.Height * Density), SKColorType.Alpha8));
        var canvas = surface.Canvas;
        canvas.Scale(Density);
        canvas.Translate(-box.Left, -box.Top);
        using var dim = new SKPaint();
        using (dim.Shader = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Right, box.Bottom),
            [SKColors.Black.WithAlpha((byte)(Dimness * 255)), SKColors.Transparent], SKShaderTileMode.Clamp))
            canvas.DrawPaint(dim);
        Throw(default, Soft, Hollow);
        Throw(thrown, Sharp, Throwing);
        using var image = surface.Snapshot();
        return image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear),
            SKMatrix.CreateScaleTranslation(1 / Density, 1 / Density, box.Left, box.Top));

        void Throw(Vector2 way, float softness, float strength)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
            using var shadow = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = SKColors.Black.WithAlpha((byte)(strength * 255)) };
            canvas.Save();
            canvas.Translate(way.X, way.Y);
            canvas.DrawPath(walls, shadow);
            canvas.Restore();
        }
    }

    void Forget()
    {
        picture?.Dispose();
        room?.Dispose();
        (picture, room) = (null, null);
    }
}
