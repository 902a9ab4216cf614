using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

public enum CapsuleDirection { Vertical, Horizontal }

/// A stick with round ends. It may be no longer than wide, and is a circle then.
public sealed class CapsuleCollider : Collider
{
    [Designer] Vector2 size = new(1, 2);
    [Designer] CapsuleDirection direction;

    /// With the round ends, in the object's own units.
    public Vector2 Size { get => size; set => Change(ref size, value); }
    public CapsuleDirection Direction { get => direction; set => Change(ref direction, value); }

    private protected override bool Make(in Matrix3x2 toBody)
    {
        var lies = direction == CapsuleDirection.Horizontal;
        var thickness = Require.Positive(lies ? size.Y : size.X, lies ? "height" : "width", this);
        var length = Require.NotNegative(lies ? size.X : size.Y, lies ? "width" : "height", this);
        var radius = thickness / 2 * (lies ? ShapeFit.Height(toBody) : ShapeFit.Width(toBody));
        var along = Vector2.TransformNormal(lies ? Vector2.UnitX : Vector2.UnitY, toBody);
        var reach = length / 2 * along.Length() - radius;
        var end = reach > 0 ? Vector2.Normalize(along) * reach : default;
        var middle = Vector2.Transform(Offset, toBody);
        Shape.SetCapsule(middle - end, middle + end, radius);
        return true;
    }
}
