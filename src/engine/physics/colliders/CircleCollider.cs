using Lavafall.Engine.Solver;

namespace Lavafall.Engine;

/// A round shape. It stays round when its object is stretched: the longer side counts.
public sealed class CircleCollider : Collider
{
    [Designer] float radius = 0.5f;

    /// Half of them are larger by this part of the radius, half smaller. Fluids need it: equal drops lock into each
    /// other like stacked cannon balls and stay on a heap, drops of two sizes run level.
    [Designer] float variety;
    bool isLarge;

    /// In the object's own units.
    public float Radius { get => radius; set => Change(ref radius, value); }

    private protected override bool Make(in Matrix3x2 toBody)
    {
        Require.Positive(radius, "radius", this);
        if (variety is not (>= 0 and < 1))
            throw new ArgumentException($"{this}: variety must be from 0 to below 1, not {variety}.");
        var scale = MathF.Max(ShapeFit.Width(toBody), ShapeFit.Height(toBody));
        Shape.SetCircle(radius * (isLarge ? 1 + variety : 1 - variety) * scale, Vector2.Transform(Offset, toBody));
        return true;
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        isLarge = Runtime.Current.Physics.TossCoin();
    }
}
