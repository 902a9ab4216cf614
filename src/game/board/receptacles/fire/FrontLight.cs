namespace Lavafall;

/// A lamp that hangs before the board: the wider its cone, the larger its round spot.
static class FrontLight
{
    /// At 90 degrees the spot is as large as the lamp is far.
    internal static void ShineFromTheFront(this PointLight light, float distance, float angle) =>
        light.Range = distance * MathF.Tan(angle / 2 * Angles.ToRadians);
}
