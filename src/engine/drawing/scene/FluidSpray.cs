/*
 * Moves short-lived drops by a simple flight of its own instead of rigid bodies. Throw adds a
 * flight, LateTick moves each one and removes it when its time is up, and AddTo turns those left
 * into drops for drawing. Switching the component off drops them all.
 */
using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// Drops of one liquid that fly about, get smaller and are gone within half a second. They are only seen: nothing on the
/// board feels them.
public sealed class FluidSpray : Renderer, IFieldHooks
{
    const float Gravity = 16, Bounce = 0.3f;

    [Designer] string fluid = "water";
    /// They bounce off these.
    [Designer] LayerMask walls;
    [Designer] float seconds = 0.5f;

    readonly List<Flight> flights = new(128);

    public string Fluid => fluid;
    internal bool IsEmpty => flights.Count == 0;

    public override Rect Bounds
    {
        get
        {
            var all = Rect.Around(Transform.Position2D, Vector2.Zero);
            // Grows with the flights, so drops far from the object still count; without flights it
            // is an empty rectangle at the object's place.
            foreach (var flight in flights) all = all.Encapsulate(Rect.Around(flight.Place, new(flight.Radius * 2)));
            return all;
        }
    }

    /// From where a drop is now, which is no longer shown itself.
    public void Throw(FluidRenderer drop, Vector2 velocity) =>
        flights.Add(new(drop.Transform.Position2D, velocity, drop.Radius, drop.InstanceId, 0));

    internal void AddTo(List<Drop> drops)
    {
        foreach (var flight in flights)
        {
            var age = flight.Age / seconds;
            // The cube keeps a drop large for most of its life: at half its time it still has
            // 0.875 of its radius, at the end none.
            drops.Add(new(flight.Place, flight.Radius * (1 - age * age * age), flight.Velocity, flight.Number) { IsSpray = true });
        }
    }

    void IFieldHooks.AfterFieldsLoaded() => FluidStyles.Of(fluid);

    protected internal override void OnDisabled() => flights.Clear();

    protected internal override void LateTick()
    {
        // Backwards, because RemoveAt moves the later flights down, and those have been moved
        // already.
        for (var i = flights.Count - 1; i >= 0; i--)
        {
            flights[i] = Fly(flights[i], Time.Delta);
            if (flights[i].Age >= seconds) flights.RemoveAt(i);
        }
    }

    internal override void Paint(WorldPainter painter)
    {
        if (!IsEmpty) painter.DrawFluid(fluid);
    }

    Flight Fly(Flight flight, float passed)
    {
        var velocity = flight.Velocity - new Vector2(0, Gravity * passed);
        var (place, way) = (flight.Place, velocity * passed);
        // Each direction is probed alone, so a drop that hits the floor keeps its sideways speed.
        // The place is then reckoned with the turned velocity: 5 towards a wall becomes 1.5 away
        // from it.
        if (IsWall(place + way with { Y = 0 })) velocity.X *= -Bounce;
        if (IsWall(place + way with { X = 0 })) velocity.Y *= -Bounce;
        return flight with { Place = place + velocity * passed, Velocity = velocity, Age = flight.Age + passed };
    }

    bool IsWall(Vector2 place) => Physics.OverlapPoint(place, walls) != null;

    readonly record struct Flight(Vector2 Place, Vector2 Velocity, float Radius, int Number, float Age);
}
