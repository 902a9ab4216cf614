namespace Orvane.SceneFlow;

/// What follows when a pin is out. The hero sets off when all key pins are.
public enum EStickMoveType
{
    SICK_NONE = 0,
    /// A key pin.
    STICK_PLAYER_MOVE = 1,
    STICK_MOVE_FIND_WEAPON = 2,
    STICK_MOVE_FIND_HOLY_WATER = 3,
}
