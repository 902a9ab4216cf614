using System.Runtime.CompilerServices;

namespace Lavafall.Engine.Solver;

/// Turning in the plane. A rotation is stored as the unit vector (cosine, sine) of its angle.
static class Turn
{
    public static readonly Vector2 None = new(1, 0);

    public static Vector2 Of(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));

    public static float Angle(Vector2 rotation) => MathF.Atan2(rotation.Y, rotation.X);

    /// The same angle between -pi and pi.
    public static float Wrap(float angle) => MathF.IEEERemainder(angle, 2 * MathF.PI);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector2 Apply(Vector2 rotation, Vector2 v) =>
        new(rotation.X * v.X - rotation.Y * v.Y, rotation.Y * v.X + rotation.X * v.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector2 Undo(Vector2 rotation, Vector2 v) =>
        new(rotation.X * v.X + rotation.Y * v.Y, rotation.X * v.Y - rotation.Y * v.X);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// The velocity that a spin gives to a point at the end of an arm.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector2 Cross(float spin, Vector2 arm) => new(-spin * arm.Y, spin * arm.X);
}
