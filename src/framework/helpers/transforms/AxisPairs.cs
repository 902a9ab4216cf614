namespace Orvane;

/// Two parts of a place or a turn, as the per-axis members of C take and give them. XY is the engine's own.
static class AxisPairs
{
    internal static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);
    internal static Vector2 YZ(this Vector3 v) => new(v.Y, v.Z);
}
