using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// One drop of a liquid on the board. All drops of one kind are drawn as one surface, at the order of the lowest.
public sealed class FluidRenderer : Renderer, IFieldHooks
{
    [Designer] string fluid = "water";
    [Designer] float radius = 0.125f;

    /// "lava", "water" or another liquid with a style of its own.
    public string Fluid => fluid;
    public float Radius => radius * MathF.Abs(Transform.WorldScale.X);
    public override Rect Bounds => Rect.Around(Transform.Position2D, new(Radius * 2));

    /// Where and when it was drawn last; not every frame needs to be drawn.
    Vector2 lastPosition;
    double lastTime;

    internal Drop AsDrop()
    {
        var (at, now) = (Transform.Position2D, Time.PreciseNow);
        var velocity = now > lastTime ? (at - lastPosition) / (float)(now - lastTime) : Vector2.Zero;
        (lastPosition, lastTime) = (at, now);
        return new(at, Radius, velocity, InstanceId);
    }

    void IFieldHooks.AfterFieldsLoaded() => FluidStyles.Of(fluid);

    protected internal override void OnEnabled() => (lastPosition, lastTime) = (Transform.Position2D, Time.PreciseNow);
    internal override void Paint(WorldPainter painter) => painter.DrawFluid(fluid);
}
