using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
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

    readonly WindowLayer rooms = new(display, Density, isEven: true), walls = new(display, Density, isEven: true),
        map = new(display, Density, isEven: true);
    int drawnBuilding;

    /// Where all walls are, in view units. Another list when something of the building has moved.
    internal IReadOnlyList<(SKPath Shape, Matrix3x2 ToView)> Walls { get; private set; } = [];

    /// `toView` is that of the board. Marks the area in which things and their shadows are.
    internal void Draw(ReadOnlySpan<Renderer> renderers, in Matrix3x2 toView, WorldPainter painter, SeenArea shaded)
    {
        DrawBuilding(toView);
        var layer = map.Get();
        Lay(rooms, layer.Canvas, SKBlendMode.Src);
        painter.DrawShining(layer.Canvas, shining);
        var hasWalls = false;
        using (batch.OutlinesOn(layer.Canvas))
            foreach (var renderer in renderers)
                if (renderer is StillPicture && !hasWalls)
                {
                    hasWalls = true;                          // they hide what is behind them, and not the pins
                    batch.Flush();
                    Lay(walls, layer.Canvas, SKBlendMode.SrcOver);
                }
                else if (IsThing(renderer))
                {
                    var area = renderer.Bounds.Transformed(toView).ToSkia();
                    shaded.Add(new(area.Left - Farthest, area.Top, area.Right, area.Bottom + Farthest));
                    painter.PaintOne(renderer);
                }
    }

    /// As paint, in view units. Dispose it with the picture before the next frame.
    internal SKImage Snapshot() => map.Get().Snapshot();
    internal SKShader AsPaint(SKImage picture) => picture.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
        new SKSamplingOptions(SKFilterMode.Linear), map.ToPixels.Invert());

    internal void Refresh()
    {
        rooms.Release();
        walls.Release();
        map.Release();
    }

    static bool IsThing(Renderer renderer) => renderer is { SortingOrder: >= 0, Masking: Masking.None, Alpha: > 0.9f }
        && renderer is SkeletalAnimation or SpriteRenderer { IsFlat: false };

    /// Only when something of it has moved.
    void DrawBuilding(in Matrix3x2 toView)
    {
        var looks = new HashCode();
        looks.Add(toView);
        foreach (var room in RoomShade.All) looks.Add((room.InstanceId, room.Transform.ToWorld));
        foreach (var walls in WallEdges.All) looks.Add((walls.InstanceId, walls.Transform.ToWorld));
        var now = looks.ToHashCode();
        if (rooms.IsCurrent && now == drawnBuilding) return;
        drawnBuilding = now;
        rooms.Get().Canvas.Clear(SKColors.Blue);
        walls.Get().Canvas.Clear();
        foreach (var one in RoomShade.All)
            Fill(rooms.Get().Canvas, one.Outline, one.Transform.ToWorld * toView, SKColors.Lime);
        var found = new List<(SKPath, Matrix3x2)>();
        foreach (var one in WallEdges.All)
            if (one.Outline is { } outline) found.Add((outline, one.Transform.ToWorld * toView));
        foreach (var (shape, place) in found) Fill(walls.Get().Canvas, shape, place, SKColors.Red);
        Walls = found;
    }

    static void Lay(WindowLayer from, SKCanvas canvas, SKBlendMode blend)
    {
        using var picture = from.Get().Snapshot();
        canvas.Save();
        canvas.ResetMatrix();
        (paint.Color, paint.BlendMode) = (SKColors.White, blend);
        canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
        canvas.Restore();
    }

    static void Fill(SKCanvas canvas, SKPath? shape, in Matrix3x2 toView, SKColor color)
    {
        if (shape == null) return;
        canvas.Save();
        canvas.Concat(toView.ToSkia());
        paint.Color = color;
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }
}
