using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Particles;
using SkiaSharp;

namespace Lavafall.Engine;

/// What stands where on the board, for the programs that work out light and shadow: a small picture in plain colours. Walls
/// are red, back walls of rooms green, the scenery blue, all things before them black, and what shines itself red and blue.
sealed class BoardMap(SpriteBatch batch, Display display)
{
    /// Pixels for a view unit. Outlines are wide enough to hide how coarse that is.
    internal const float Density = 0.14f;

    /// How far a shadow lies from what throws it, in view units.
    const float Farthest = 26;

    static readonly Color shining = new(1, 0, 1);
    static readonly SKPaint paint = new() { IsAntialias = true };

    readonly WindowLayer map = new(display, Density, isEven: true);

    /// `toView` is that of the board. Marks the area in which things and their shadows are.
    internal void Draw(ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView, WorldPainter painter, SeenArea shaded)
    {
        var canvas = map.Get().Canvas;
        canvas.Clear(SKColors.Blue);
        foreach (var room in RoomShade.All) Draw(canvas, room.Shape, room.Transform.ToWorld * toView, SKColors.Lime);
        painter.DrawShining(canvas, shining);
        var hasWalls = false;
        using (batch.OutlinesOn(canvas))
            foreach (var renderer in renderers)
            {
                batch.IsInkOpaque = renderer.IsUnlit;
                if (renderer is StillPicture && !hasWalls)
                {
                    hasWalls = true;                          // they hide what is behind them, and not the pins
                    batch.Flush();
                    foreach (var walls in WallEdges.All) Draw(canvas, walls.Shape, walls.Transform.ToWorld * toView, SKColors.Red);
                }
                else if (renderer is ParticleSystem fire)
                {
                    batch.Ink = shining;
                    fire.PaintUnlit(painter);
                    batch.Ink = Color.Black;
                }
                else if (IsThing(renderer))
                {
                    var area = renderer.Bounds.Transformed(toView).ToSkia();
                    shaded.Add(new(area.Left - Farthest, area.Top, area.Right, area.Bottom + Farthest));
                    batch.Ink = renderer.IsUnlit ? shining : Color.Black;
                    painter.PaintOne(renderer);
                    batch.Ink = Color.Black;
                }
            }
    }

    /// As paint, in view units. Dispose it with the picture before the next frame.
    internal SKImage Snapshot() => map.Get().Snapshot();
    internal SKShader AsPaint(SKImage picture) => picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
        new SKSamplingOptions(SKFilterMode.Linear), map.ToPixels.Invert());

    internal void Refresh() => map.Release();

    /// A part of the building, in the units of the board: as sharp as the map.
    internal static SoftPicture Draw(SKPath shape) =>
        new(shape.Bounds, Density * ViewFit.UnitsPerWorldUnit, canvas => canvas.DrawPath(shape, paint));

    static bool IsThing(Renderer renderer) => renderer is { SortingOrder: >= 0, Masking: Masking.None, Alpha: > 0.9f }
        && renderer is SkeletalAnimation or SpriteRenderer { IsFlat: false };

    static void Draw(SKCanvas canvas, SoftPicture? shape, in Matrix3x2 toView, SKColor color)
    {
        canvas.Save();
        canvas.Concat(toView.ToSkia());
        shape?.Draw(canvas, color);
        canvas.Restore();
    }
}
