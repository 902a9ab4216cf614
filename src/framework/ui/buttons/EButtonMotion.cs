namespace Orvane.UI;

/// When a pressed button gives way and comes back.
public enum EButtonMotion
{
    /// Down with the finger and up with it, without a move between.
    Immediate = 0,
    /// Down with the finger and up with it.
    Normal = 1,
    /// Down and up again as soon as it is pressed.
    Uniform = 2,
    /// Down and up again when it is released.
    Late = 3,
}
