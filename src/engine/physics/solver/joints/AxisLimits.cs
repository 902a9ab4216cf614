namespace Lavafall.Engine.Solver;

/// Keeps a movement along an axis between two ends.
struct AxisLimits
{
    float lowerImpulse, upperImpulse;

    public readonly float Impulse => lowerImpulse - upperImpulse;

    public void Solve(in Axis axis, ref Motion a, ref Motion b, float place, Vector2 ends, in JointStep step)
    {
        axis.Limit(ref a, ref b, place - ends.X, step, ref lowerImpulse);
        axis.Opposite.Limit(ref a, ref b, ends.Y - place, step, ref upperImpulse);
    }
}
