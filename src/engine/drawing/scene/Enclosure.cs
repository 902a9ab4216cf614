using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine;

/// Beside a shape that is a room, and stays as it is once it was drawn. Whoever stands in it keeps his limbs there: what
/// reaches through a wall isn't seen on its other side.
public sealed class Enclosure : Component
{
    [PerGame] static readonly List<Enclosure> all = [];

    [Designer] int below;
    SKPath? outline;

    /// Only for figures of a lower sorting order. The others are before the walls.
    public int Below { get => below; set => below = value; }

    SKPath Outline => outline ??= Need<ShapeRenderer>().Trace();

    /// The one in which somebody stands, or something is.
    internal static Enclosure? Around(Vector2 feet, int order = int.MinValue)
    {
        foreach (var one in all)
            if (order < one.below && one.Contains(feet)) return one;
        return null;
    }

    /// Whether nothing reaches out.
    internal bool Holds(in Rect area) => Contains(area.Min) && Contains(area.Max)
        && Contains(new(area.Min.X, area.Max.Y)) && Contains(new(area.Max.X, area.Min.Y));

    internal void Clip(SKCanvas canvas, in Matrix3x2 toView)
    {
        var usual = canvas.TotalMatrix;
        canvas.Concat((Transform.ToWorld * toView).ToSkia());
        canvas.ClipPath(Outline);
        canvas.SetMatrix(usual);
    }

    protected internal override void OnEnabled() => all.Add(this);
    protected internal override void OnDisabled() => all.Remove(this);
    protected internal override void OnDestroyed() => outline?.Dispose();

    internal bool Contains(Vector2 place)
    {
        var own = Transform.InverseTransformPoint(place);
        return Outline.Contains(own.X, own.Y);
    }
}
