using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// One drop of a liquid on the board. All drops of one kind are drawn as one surface, at the order of the lowest.
public sealed class FluidRenderer : Renderer, IFieldHooks
{
    /// From which speed on it matters what is below a drop, and how far.
    const float Fast = 3, Ahead = 0.6f;

    [Designer] string fluid = "water";
    [Designer] float radius = 0.125f;
    /// On these it lands.
    [Designer] LayerMask floors;

    /// "lava", "water" or another liquid with a style of its own.
    public string Fluid => fluid;
    public float Radius => radius * MathF.Abs(Transform.WorldScale.X);
    public override Rect Bounds => Rect.Around(Transform.Position2D, new(Radius * 2));

    /// Where and when it was drawn last; not every frame needs to be drawn.
    Vector2 lastPosition, velocity;
    double lastTime;
    RigidBody? body;
    Clinging clinging;

    /// As it is seen. `begins` tells that it begins to fall: then it has to `Fall`.
    internal Drop AsDrop(out bool begins)
    {
        var (at, now) = (Transform.Position2D, Time.PreciseNow);
        var passed = (float)(now - lastTime);
        // For a photo it is drawn twice at one moment.
        if (passed > 0) velocity = (at - lastPosition) / passed;
        (lastPosition, lastTime) = (at, now);
        // Smooth at every frame rate, other than its way from picture to picture.
        var down = -(body?.Velocity.Y ?? 0);
        begins = clinging.Begins(down);
        return new(at + new Vector2(0, clinging.Behind(down, passed)), Radius, velocity, InstanceId)
            { Room = Math.Max(down, -velocity.Y) > Fast ? RoomBelow(at) : float.MaxValue };
    }

    float RoomBelow(Vector2 at) => Physics.Raycast(at, -Vector2.UnitY, Ahead, floors, out var floor) ? floor.Distance : float.MaxValue;

    internal void Fall(in Drop drop, ReadOnlySpan<Drop> all) => clinging.Begin(drop, all);

    void IFieldHooks.AfterFieldsLoaded() => FluidStyles.Of(fluid);

    protected internal override void OnCreated() => body = GetComponent<RigidBody>();
    protected internal override void OnEnabled() =>
        (lastPosition, velocity, lastTime, clinging) = (Transform.Position2D, Vector2.Zero, Time.PreciseNow, default);
    internal override void Paint(WorldPainter painter) => painter.DrawFluid(fluid);
}
