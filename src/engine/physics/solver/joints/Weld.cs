/*
 * Combines a hold on the angle with a PointLock. Prepare takes the angle at the start of the step,
 * and Solve adds what the bodies have turned since. Both impulses last until Forget clears them.
 */
namespace Lavafall.Engine.Solver;

/// Two bodies that keep their places to each other, as if they were one.
sealed class Weld(Body a, Body b, Vector2 worldPoint) : Joint(a, b, worldPoint, worldPoint)
{
    PointLock point;
    float turnImpulse;
    float angle;

    internal override void Prepare()
    {
        base.Prepare();
        angle = AngleBeforeStep;
    }

    internal override void WarmStart(ref Motion a, ref Motion b)
    {
        Anchors(a, b, out var armA, out var armB, out _);
        point.WarmStart(ref a, ref b, armA, armB);
        Axis.Angle.Push(ref a, ref b, turnImpulse);
    }

    internal override void Solve(ref Motion a, ref Motion b, in JointStep step)
    {
        Axis.Angle.Hold(ref a, ref b, angle + TurnedBy(a, b), step, ref turnImpulse);
        Anchors(a, b, out var armA, out var armB, out var way);
        // Comes after the angle, so the velocities it reads already contain that push.
        point.Solve(ref a, ref b, armA, armB, way, step);
    }

    internal override void Forget()
    {
        point = default;
        turnImpulse = 0;
    }
}
