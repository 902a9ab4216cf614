namespace Lavafall;

/// What a thing on a board is to those that touch it. It may be several at once: a rock is an item, too.
/// The first 23 are those of EBallType, in its order.
[Flags]
enum Kind : ulong
{
    Nothing = 0,
    Coin = 1, Water = 1 << 5, Lava = 1 << 6, Rock = 1 << 9, Gas = 1 << 11,
    Ice = 1 << 18, Glacier = 1 << 19, Treasure = 1 << 20,

    /// Every ball.
    Item = 1 << 23,
    Quest = 1 << 24, FirePin = 1 << 25, IcePin = 1 << 26, WaterPlace = 1 << 27,

    /// Lava without drops: what rises from below, or what it has reached.
    Heat = 1 << 28,
    /// What falls on heads.
    Stone = 1 << 29,
    Chest = 1 << 30,
    Trap = 1UL << 31, Acid = 1UL << 32, StrongAcid = 1UL << 33, Flames = 1UL << 34, Knife = 1UL << 35,
    Hammer = 1UL << 36, Arrow = 1UL << 37, BurningArrow = 1UL << 38, Fireball = 1UL << 39, PowerBlow = 1UL << 40,

    Hero = 1UL << 41, HeroHead = 1UL << 42, KingBody = 1UL << 43, Explorer = 1UL << 44, Detective = 1UL << 45,
    /// Of every other character; feet are alike.
    Body = 1UL << 46, Head = 1UL << 47, Feet = 1UL << 48,
}

/// Says what it is, where neither an element nor a tag does.
interface IThing
{
    Kind Is { get; }
}
