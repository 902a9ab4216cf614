using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// One drop of a liquid on the board. All drops of one kind are drawn as one surface, at the order of the lowest.
public sealed class FluidRenderer : Renderer
{
    [Designer] string fluid = "water";
    [Designer] float radius = 0.125f;

    /// "lava", "water" or another liquid with a style of its own.
    public string Fluid => fluid;
    public float Radius => radius * MathF.Abs(Transform.WorldScale.X);
    public override Rect Bounds => Rect.Around(Transform.Position2D, new(Radius * 2));

    internal Vector2 LastPosition;
    internal Drop AsDrop()
    {
        var at = Transform.Position2D;
        var velocity = Time.UnscaledDelta > 0 ? (at - LastPosition) / Time.UnscaledDelta : Vector2.Zero;
        LastPosition = at;
        return new(at, Radius, velocity, InstanceId);
    }

    protected internal override void WhenEnabled() => LastPosition = Transform.Position2D;
    internal override void Paint(WorldPainter painter) => painter.DrawFluid(fluid);
}
