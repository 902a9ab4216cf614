using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// A round shape. It stays round when its object is stretched: the longer side counts.
public sealed class CircleCollider : Collider
{
    [Designer] float radius = 0.5f;

    /// In the object's own units.
    public float Radius { get => radius; set => Change(ref radius, value); }

    private protected override bool Make(in Matrix3x2 toBody)
    {
        Require.Positive(radius, "radius", this);
        var scale = MathF.Max(ShapeFit.Width(toBody), ShapeFit.Height(toBody));
        Shape.SetCircle(radius * scale, Vector2.Transform(Offset, toBody));
        return true;
    }
}
