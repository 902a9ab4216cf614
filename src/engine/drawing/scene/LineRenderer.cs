using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// A line through points: a rope, a laser beam, the body of a snake. With a picture, the picture is repeated along it
/// and bent with it. The material's `_RopeLength` says how often, and `_TimeMove` moves the pattern along the line.
public sealed class LineRenderer : Renderer
{
    [Designer] List<Vector2> points = [];
    [Designer] bool useWorldSpace;
    [Designer] Sprite? sprite;
    [Designer] float width = 0.2f;
    [Designer] float widthMultiplier = 1;
    [Designer] bool smooth;
    /// How wide the edge of a plain line fades into nothing, inwards: a shadow.
    [Designer] float softEdge;
    /// Another line lies on the middle of this one: only its edges and ends are drawn; of a picture, only round ends.
    [Designer] bool covered;

    SoftLine? soft;

    /// The points are places on the board instead of places on this object.
    public bool UseWorldSpace { get => useWorldSpace; set => useWorldSpace = value; }

    public float WidthMultiplier { get => widthMultiplier; set => widthMultiplier = value; }
    public Sprite? Sprite { get => sprite; set => sprite = value; }

    /// Valid until points are added or removed.
    public ReadOnlySpan<Vector2> Points => CollectionsMarshal.AsSpan(points);

    public bool IsCovered { get => covered; set => covered = value; }

    /// New points begin at the origin.
    public int PointCount { get => points.Count; set => CollectionsMarshal.SetCount(points, value); }

    public Vector2 GetPoint(int index) => points[index];
    public void SetPoint(int index, Vector2 place) => points[index] = place;

    public void SetPoints(ReadOnlySpan<Vector2> places)
    {
        CollectionsMarshal.SetCount(points, places.Length);
        places.CopyTo(CollectionsMarshal.AsSpan(points));
    }

    public override Rect Bounds
    {
        get
        {
            if (points.Count == 0) return Rect.Around(Transform.Position2D, Vector2.Zero);
            var (min, max) = (points[0], points[0]);
            foreach (var point in points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            var half = new Vector2(width * widthMultiplier / 2);
            var own = Rect.FromCorners(min - half, max + half);
            return useWorldSpace ? own : own.Transformed(Transform.ToWorld);
        }
    }

    internal override bool AddLooks(ref HashCode looks)
    {
        looks.AddBytes(MemoryMarshal.AsBytes(Points));
        looks.Add((sprite, width * widthMultiplier, smooth, useWorldSpace, softEdge, covered));
        return base.AddLooks(ref looks);
    }

    void DrawSoft(WorldPainter painter)
    {
        var shape = new HashCode();
        shape.AddBytes(MemoryMarshal.AsBytes(Points));
        shape.Add((width * widthMultiplier, smooth, softEdge));
        var canvas = painter.BeginOwn(useWorldSpace ? Matrix3x2.Identity : Transform.ToWorld);
        (soft ??= new()).Draw(canvas, shape.ToHashCode(), Points, smooth, width * widthMultiplier, softEdge, Tint,
            painter.Strip);
        painter.EndOwn();
    }

    internal override void Paint(WorldPainter painter)
    {
        if (points.Count < 2 || widthMultiplier <= 0) return;
        if (softEdge > 0 && sprite == null)
        {
            DrawSoft(painter);
            return;
        }
        var toView = useWorldSpace ? painter.ToView : Transform.ToWorld * painter.ToView;
        var scale = MathF.Sqrt(MathF.Abs(toView.GetDeterminant()));
        var strip = painter.Strip;
        strip.Lay(Points, smooth, toView);
        if (strip.Length <= 0) return;
        if (sprite == null)
        {
            DrawPlain(painter, width * widthMultiplier * scale);
            return;
        }
        var look = Look;
        var thickness = width * widthMultiplier * scale;
        if (covered) strip.DrawEnds(painter.Batch, sprite, thickness, look);
        else strip.Draw(painter.Batch, sprite, thickness, look.Material?["_RopeLength"] ?? 0,
            (look.Material?["_TimeMove"] ?? 0) * scale, look);
    }

    /// A beam shines along its whole length.
    internal void AddAlong(LightField field, Lamp lamp, in Matrix3x2 toView)
    {
        const float step = 40;
        var place = useWorldSpace ? toView : Transform.ToWorld * toView;
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (Vector2.Transform(points[i - 1], place), Vector2.Transform(points[i], place));
            var count = (int)(Vector2.Distance(from, to) / step) + 1;
            for (var k = 0; k <= count; k++)
                field.Add(Vector2.Lerp(from, to, (float)k / count), lamp.Color, lamp.Reach * ViewFit.UnitsPerWorldUnit);
        }
    }

    void DrawPlain(WorldPainter painter, float thickness)
    {
        var strip = painter.Strip;
        if (Tint.A >= 1)
        {
            strip.Draw(new SmoothPen(painter.Batch, painter.Plain, thickness, painter.Pixel, Tint, isHollow: covered));
            return;
        }
        strip.Draw(painter.BeginPlain(), thickness, Tint);
        painter.EndOwn();
    }

    protected internal override void OnDestroyed() => soft?.Dispose();
}
