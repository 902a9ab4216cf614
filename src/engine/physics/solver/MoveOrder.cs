namespace Lavafall.Engine.Solver;

/// Where a body was told to be at the end of the next step.
readonly record struct MoveOrder(Vector2 Position, float Angle)
{
    /// Longer ways are jumps: the board is put elsewhere, and nothing should be hurled along.
    const float LongestWay = 1;

    /// The velocity and spin that take the body there; false when it jumps instead.
    public bool Plan(Body body, float seconds, out Vector2 velocity, out float spin)
    {
        var way = Position + Turn.Apply(Turn.Of(Angle), body.LocalCenter) - body.Center;
        velocity = way / seconds;
        spin = Turn.Wrap(Angle - body.Angle) / seconds;
        return way.LengthSquared() <= LongestWay * LongestWay;
    }

    public void Arrive(Body body)
    {
        body.Angle = Angle;
        body.Position = Position;
    }
}
