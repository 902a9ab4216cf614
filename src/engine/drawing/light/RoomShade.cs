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

    /// How much a fire can do there: little against the daylight.
    [Designer] float fire = 1;

    [PerGame] static readonly List<RoomShade> all = [];
    SoftPicture? shade;

    internal static List<RoomShade> All => all;

    /// All of the room.
    internal SoftPicture? Shape { get; private set; }
    internal float Fire => fire;

    public override Rect Bounds => Need<ShapeRenderer>().Bounds;

    /// All walls of the board, on this object.
    public void SetWalls(WallShape walls)
    {
        Forget();
        using var room = Need<ShapeRenderer>().Trace();
        Shape = BoardMap.Draw(room);
        shade = new(room.Bounds, Density, canvas => Draw(canvas, room, walls.Outline));
    }

    internal override void Paint(WorldPainter painter)
    {
        shade?.Draw(painter.BeginOwn(Transform.ToWorld), new(Tint.ToArgb()));
        painter.EndOwn();
    }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
    protected internal override void OnDestroyed() => Forget();

    static void Draw(SKCanvas canvas, SKPath room, SKPath walls)
    {
        var box = room.Bounds;
        canvas.ClipPath(room);
        using var dim = new SKPaint();
        using (dim.Shader = SKShader.CreateLinearGradient(new(box.Left, box.Top), new(box.Right, box.Bottom),
            [SKColors.Black.WithAlpha((byte)(Dimness * 255)), SKColors.Transparent], SKShaderTileMode.Clamp))
            canvas.DrawPaint(dim);
        Throw(default, Soft, Hollow);
        Throw(thrown, Sharp, Throwing);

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
        shade?.Dispose();
        Shape?.Dispose();
        (shade, Shape) = (null, null);
    }
}
