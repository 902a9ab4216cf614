namespace Lavafall.Engine;

/// Ties the physics world to the scene: places go in before each step, come back after it, then contacts are told.
sealed class PhysicsScene
{
    internal void Step() { }
}
