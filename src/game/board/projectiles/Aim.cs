namespace Lavafall;

/// Where somebody shoots or throws.
static class Aim
{
    /// The way he faces, higher by some degrees.
    internal static Vector2 Ahead(this Transform thrower, float degreesUp = 0)
    {
        var scale = thrower.LocalScale.X;
        var up = Math.Abs(scale) * MathF.Tan(degreesUp * Angles.ToRadians);
        return Vector3.Transform(new(scale, up, 0), thrower.Rotation).XY();
    }
}
