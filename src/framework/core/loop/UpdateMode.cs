namespace Orvane;

/// The moment of a frame at which the hub runs a callback.
public enum UpdateMode
{
    /// Once a frame, after all ticks.
    Frame = 0,
    /// Once a frame, after everything has moved.
    LateFrame = 1,
    /// In each fixed step, before the physics.
    FixedStep = 2,
    /// In each fixed step, after the physics.
    AfterFixedStep = 3,
    /// Once a frame, after it has been drawn.
    EndOfFrame = 4,
}

public enum TimeMode
{
    /// The game's time, which can stand still.
    Normal = 0,
    Unscaled = 1,
}
