namespace Orvane;

/// When a component does its work by itself.
public enum StartupMode
{
    /// Only when it is told to.
    Manual = 0,
    OnCreated = 1,
    OnFirstFrame = 2,
    /// Each time.
    OnEnabled = 3,
}
