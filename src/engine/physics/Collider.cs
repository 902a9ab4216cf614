namespace Lavafall.Engine;

/// The shape of an object in the physics world.
public abstract class Collider : Component;
