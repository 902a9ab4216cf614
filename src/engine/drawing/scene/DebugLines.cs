using SkiaSharp;

namespace Lavafall.Engine;

public readonly record struct DebugLine(Vector2 From, Vector2 To, Color Color, double Until);

/// Lines over the board that only developers need: where a ray goes, how far a bomb reaches.
public sealed class DebugLines : Renderer
{
    const float Width = 0.04f;

    [PerGame] static DebugLines? holder;
    readonly List<DebugLine> lines = [];

    public override Rect Bounds => default;

    /// What is shown now.
    public static IReadOnlyList<DebugLine> Shown => holder.Alive()?.lines ?? [];

    /// For some seconds of game time; without them in the next picture only.
    public static void Draw(Vector2 from, Vector2 to, Color color, float seconds = 0)
    {
        if (holder == null)
        {
            holder = new SceneObject("Debug lines").AddComponent<DebugLines>();
            holder.SortingOrder = int.MaxValue;
            Runtime.Current.Scenes.KeepForever(holder.SceneObject);
        }
        holder.lines.Add(new(from, to, color, Time.PreciseNow + seconds));
    }

    protected internal override void LateTick() =>
        lines.RemoveAll(static line => line.Until + Clock.Tolerance < Time.PreciseNow);

    internal override void Paint(WorldPainter painter)
    {
        var canvas = painter.BeginOwn(Matrix3x2.Identity);
        using var pen = new SKPaint { StrokeWidth = Width, Style = SKPaintStyle.Stroke, IsAntialias = true };
        foreach (var line in lines)
        {
            pen.Color = new(line.Color.ToArgb());
            canvas.DrawLine(line.From.X, line.From.Y, line.To.X, line.To.Y, pen);
        }
        painter.EndOwn();
    }
}
