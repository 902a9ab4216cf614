namespace Lavafall.Engine;

/// Reads physics.json, where designers say how strongly everything falls.
static class PhysicsFile
{
    const float UsualGravity = 9.81f;

    /// Units a second, in each second.
    internal static float ReadGravity(ContentLoader loader)
    {
        if (loader.Files.ReadSpecial("physics")?["gravity"] is not { } node) return UsualGravity;
        if (SimpleValues.Read(typeof(float), node, out var expected) is float gravity) return gravity;
        loader.Tell(node, "gravity", $"{node} must be {expected}");
        return UsualGravity;
    }
}
