namespace Lavafall.Engine.Drawing;

/// One grain of a liquid as the physics moves it, in world units. The number stays with the drop: some carry a bubble.
public readonly record struct Drop(Vector2 Position, float Radius, Vector2 Velocity, int Number)
{
    /// It flies out of a splash, and is no part of a thread or a puddle.
    public bool IsSpray { get; init; }

    /// How far it can still fall, as far as that matters. What pours runs ahead of its drops, but not into the ground.
    public float Room { get; init; } = float.MaxValue;
}
