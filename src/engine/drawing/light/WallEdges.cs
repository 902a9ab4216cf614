using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Makes walls solid and round: bright where they look up and to the right, dim where they look away, as one soft band that
/// runs on around ends and joints.
public sealed class WallEdges : Renderer
{
    /// How far the light reaches into a wall that faces it, and the shade into one that faces away from it.
    static readonly Vector2 lit = new(0.05f, 0.075f), dark = new(-0.07f, -0.13f);

    /// How softly both end, and pixels of their pictures for a unit.
    const float Softness = 0.035f, Density = 40;

    [Designer] Color light = new(1, 0.94f, 0.82f, 0.5f);
    [Designer] Color shade = new(0.11f, 0.024f, 0.19f, 0.5f);

    [PerGame] static readonly List<WallEdges> all = [];
    SKPath? part;
    SoftPicture? litEdge, darkEdge;

    internal static List<WallEdges> All => all;

    /// All walls of the board; null on one that shows only some of their edges.
    internal SKPath? Outline { get; private set; }
    internal SoftPicture? Shape { get; private set; }

    public override Rect Bounds
    {
        get
        {
            var box = part?.Bounds ?? default;
            return Rect.FromCorners(new(box.Left, box.Top), new(box.Right, box.Bottom)).Transformed(Transform.ToWorld);
        }
    }

    /// Draws the edges of all these walls, but only those on some of them, or only the others.
    public void SetWalls(WallShape all, WallShape some, bool onOthers)
    {
        Forget();
        if (!onOthers) (Outline, Shape) = (all.Outline, BoardMap.Draw(all.Outline));
        part = all.Outline.Op(some.Outline, onOthers ? SKPathOp.Difference : SKPathOp.Intersect);
        (litEdge, darkEdge) = (Edge(all.Outline, lit), Edge(all.Outline, dark));
    }

    internal override void Paint(WorldPainter painter)
    {
        var canvas = painter.BeginOwn(Transform.ToWorld);
        canvas.Save();
        canvas.ClipPath(part, antialias: true);
        darkEdge?.Draw(canvas, new((shade * Tint).ToArgb()));
        litEdge?.Draw(canvas, new((light * Tint).ToArgb()));
        canvas.Restore();
        painter.EndOwn();
    }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
    protected internal override void OnDestroyed() => Forget();

    /// What the walls don't cover any more when they move away from where the edge faces.
    static SoftPicture Edge(SKPath walls, Vector2 facing) => new(walls.Bounds, Density, canvas =>
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Softness);
        using var rest = new SKPaint { IsAntialias = true, MaskFilter = blur, BlendMode = SKBlendMode.DstOut };
        canvas.Clear(SKColors.Black);
        canvas.Translate(-facing.X, -facing.Y);
        canvas.DrawPath(walls, rest);
    });

    void Forget()
    {
        part?.Dispose();
        litEdge?.Dispose();
        darkEdge?.Dispose();
        Shape?.Dispose();
        (part, litEdge, darkEdge, Outline, Shape) = (null, null, null, null, null);
    }
}
