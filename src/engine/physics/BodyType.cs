namespace Lavafall.Engine;

public enum BodyType : byte
{
    /// Pushed by gravity, forces and everything it touches.
    Dynamic,
    /// Moves as it is told and pushes others: pins, gates, lifts.
    Kinematic,
    /// Stays where it is put: floors and walls.
    Static,
}
