namespace Lavafall;

/// What a thing on a board is to those that touch it. It may be several at once: a stone is rock, an item, and heavy.
[Flags]
enum Kind : ulong
{
    Nothing = 0,

    // What drops, pieces and balls are made of: a bit for each EBallType that rules ask for.
    Water = 1UL << (int)EBallType.Water,
    Lava = 1UL << (int)EBallType.Fire,
    Rock = 1UL << (int)EBallType.Rock,
    Fumes = 1UL << (int)EBallType.Gas,
    Ice = 1UL << (int)EBallType.Ice,
    Glacier = 1UL << (int)EBallType.Glacier,
    Treasure = 1UL << (int)EBallType.LevelTargetItem,

    /// Every ball.
    Item = 1UL << 32,
    Quest = 1UL << 33, FirePin = 1UL << 34, IcePin = 1UL << 35, Hearth = 1UL << 36, Explosive = 1UL << 37,

    /// Lava without drops: what rises from below, or what that has reached.
    Heat = 1UL << 38,
    /// What falls on heads.
    Heavy = 1UL << 39,
    Chest = 1UL << 40, Hazard = 1UL << 41, Acid = 1UL << 42, StrongAcid = 1UL << 43, Flames = 1UL << 44, Knife = 1UL << 45,
    Hammer = 1UL << 46, Arrow = 1UL << 47, BurningArrow = 1UL << 48, Fireball = 1UL << 49, PowerBlow = 1UL << 50,

    Hero = 1UL << 51, HeroHead = 1UL << 52, KingBody = 1UL << 53, Explorer = 1UL << 54, Detective = 1UL << 55,
    /// Of every other character; feet are alike.
    Body = 1UL << 56, Head = 1UL << 57, Feet = 1UL << 58,
}
