using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Makes walls solid: their edges that look up and to the right are in the light, the others in the shade.
public sealed class WallEdges : Renderer
{
    /// How wide an edge is that faces the light, and one that faces away from it.
    static readonly Vector2 lit = new(0.045f, 0.075f), dark = new(-0.055f, -0.1f);

    /// Fainter and wider edges between those and the middle of the wall make it round.
    const float Rounding = 2.1f, Faintness = 0.35f;

    static readonly SKPaint paint = new() { IsAntialias = true };

    [Designer] Color light = new(1, 0.94f, 0.82f, 0.5f);
    [Designer] Color shade = new(0.11f, 0.024f, 0.19f, 0.5f);

    [PerGame] static readonly List<WallEdges> all = [];
    SKPath[] edges = [];

    internal static List<WallEdges> All => all;

    /// All walls of the board; null on one that shows only some of their edges.
    internal SKPath? Outline { get; private set; }
    internal SoftPicture? Shape { get; private set; }

    public override Rect Bounds
    {
        get
        {
            Rect? all = null;
            foreach (var edge in edges)
            {
                var (box, corner) = (edge.Bounds, new Vector2(edge.Bounds.Left, edge.Bounds.Top));
                var area = Rect.FromCorners(corner, corner + new Vector2(box.Width, box.Height));
                all = all?.Encapsulate(area) ?? area;
            }
            return (all ?? default).Transformed(Transform.ToWorld);
        }
    }

    /// Draws the edges of all these walls, but only those on some of them, or only the others.
    public void SetWalls(WallShape all, WallShape some, bool onOthers)
    {
        Forget();
        if (!onOthers) (Outline, Shape) = (all.Outline, BoardMap.Draw(all.Outline));
        var part = onOthers ? SKPathOp.Difference : SKPathOp.Intersect;
        edges = Array.ConvertAll([dark * Rounding, lit * Rounding, dark, lit], facing =>
        {
            using var edge = all.Edge(facing);
            return edge.Op(some.Outline, part)!;
        });
    }

    internal override void Paint(WorldPainter painter)
    {
        var canvas = painter.BeginOwn(Transform.ToWorld);
        for (var i = 0; i < edges.Length; i++)
        {
            var color = (i % 2 == 0 ? shade : light) * Tint;
            paint.Color = new(color.WithAlpha(color.A * (i < 2 ? Faintness : 1)).ToArgb());
            canvas.DrawPath(edges[i], paint);
        }
        painter.EndOwn();
    }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
    protected internal override void OnDestroyed() => Forget();

    void Forget()
    {
        foreach (var edge in edges) edge.Dispose();
        Shape?.Dispose();
        (edges, Outline, Shape) = ([], null, null);
    }
}
