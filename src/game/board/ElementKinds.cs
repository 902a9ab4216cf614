namespace Orvane.SceneFlow
{
    /// What an item or a drop is made of, or is for. The numbers are stored in templates and saves.
    public enum EBallType
    {
        Coin = 0, Ship = 1, Matches = 2, Scissors = 3, FlashLight = 4,
        Water = 5,
        /// Lava.
        Fire = 6,
        Coal = 7, Key = 8, Rock = 9, Dirty = 10, Gas = 11,
        SupermanPotion = 12, PowerDownPotion = 13, Character = 14, Wrench = 15, Food = 16, BaseballBat = 17,
        Ice = 18, Glacier = 19,
        /// The level is lost with it.
        LevelTargetItem = 20,
        Hammer = 21, Blade = 22,
    }
}

namespace Orvane.Component
{
    public enum ETypeTeleport { Door = 0, Portal = 1 }

    /// Where the exit of a portal faces.
    public enum ETypePortalDirection { Up = 0, Down = 1, Left = 2, Right = 3 }
}
