namespace Lavafall.Engine.Drawing;

/// One grain of a liquid as the physics moves it, in world units. The number stays with the drop: some carry a bubble.
public readonly record struct Drop(Vector2 Position, float Radius, Vector2 Velocity, int Number)
{
    /// It flies out of a splash, and is no part of a thread or a puddle.
    public bool IsSpray { get; init; }
}
