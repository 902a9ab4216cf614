using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// Walls as the light sees them: thick lines that grow together where they meet, as one shape.
public sealed class WallShape
{
    /// In the units of the lines, which are the middles of the walls.
    public WallShape(float width, params ReadOnlySpan<Vector2[]> lines)
    {
        using var pen = new SKPaint
            { IsStroke = true, StrokeWidth = width, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        foreach (var line in lines)
        {
            using var way = new SKPathBuilder();
            way.MoveTo(line[0].X, line[0].Y);
            foreach (var point in line.AsSpan(1)) way.LineTo(point.X, point.Y);
            if (line[0] == line[^1]) way.Close();
            using var middle = way.Detach();
            using var band = pen.GetFillPath(middle)!;
            Outline = Outline.Op(band, SKPathOp.Union)!;
        }
    }

    internal SKPath Outline { get; } = new();
}
