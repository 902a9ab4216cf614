/*
 * Holds two anchors together by solving both axes at once as a 2x2 system, since through the arms
 * a push along one axis also moves the other. The summed impulse stays between calls, so WarmStart
 * can push it again.
 */
namespace Lavafall.Engine.Solver;

/// Keeps two anchors on one spot: the core of hinges and welds.
struct PointLock
{
    Vector2 impulse;

    public readonly void WarmStart(ref Motion a, ref Motion b, Vector2 armA, Vector2 armB)
    {
        a.Push(-impulse, armA);
        b.Push(impulse, armB);
    }

    public void Solve(ref Motion a, ref Motion b, Vector2 armA, Vector2 armB, Vector2 way, in JointStep step)
    {
        var mass = a.InverseMass + b.InverseMass;
        var xx = mass + armA.Y * armA.Y * a.InverseInertia + armB.Y * armB.Y * b.InverseInertia;
        var xy = -armA.X * armA.Y * a.InverseInertia - armB.X * armB.Y * b.InverseInertia;
        var yy = mass + armA.X * armA.X * a.InverseInertia + armB.X * armB.X * b.InverseInertia;
        var determinant = xx * yy - xy * xy;
        // Two bodies without inverse mass and inertia give 0, which can't be divided by.
        if (determinant <= 0) return;

        var softness = step.Softness;
        var wrong = b.VelocityAt(armB) - a.VelocityAt(armA) + softness.Correction * way;
        // The inverse matrix times the error: xx = yy = 2, xy = 0 and wrong (1, 0) give (2, 0) / 4
        // = (0.5, 0).
        var answer = new Vector2(yy * wrong.X - xy * wrong.Y, xx * wrong.Y - xy * wrong.X) / determinant;
        var push = -softness.MassScale * answer - softness.ImpulseScale * impulse;
        impulse += push;
        a.Push(-push, armA);
        b.Push(push, armB);
    }
}
