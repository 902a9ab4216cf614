namespace Lavafall;

/// What a thing on a board is to those that touch it. It may be several at once: a stone is rock, an item, and heavy.
[Flags]
enum Kind : ulong
{
    Nothing = 0,

    // What drops, pieces and balls are made of, as far as rules ask for it. A bit for each EBallType.
    Water = 1UL << (int)EBallType.Water,
    Lava = 1UL << (int)EBallType.Fire,
    Rock = 1UL << (int)EBallType.Rock,
    Fumes = 1UL << (int)EBallType.Gas,
    Ice = 1UL << (int)EBallType.Ice,
    Glacier = 1UL << (int)EBallType.Glacier,
    Treasure = 1UL << (int)EBallType.LevelTargetItem,

    /// Every ball but drops of tar: those catch fire by themselves.
    Item = 1UL << 32,
    Quest = 1UL << 33, FirePin = 1UL << 34, IcePin = 1UL << 35, Hearth = 1UL << 36, Explosive = 1UL << 37, Pet = 1UL << 38,

    /// Lava without drops: what rises from below, or what that has reached.
    Heat = 1UL << 39,
    /// What falls on heads.
    Heavy = 1UL << 40,
    Chest = 1UL << 41, Hazard = 1UL << 42, Acid = 1UL << 43, StrongAcid = 1UL << 44, Flames = 1UL << 45, Knife = 1UL << 46,
    Hammer = 1UL << 47, Arrow = 1UL << 48, BurningArrow = 1UL << 49, Fireball = 1UL << 50, PowerBlow = 1UL << 51, SwordBlow = 1UL << 60,

    Hero = 1UL << 52, HeroHead = 1UL << 53, KingBody = 1UL << 54, Explorer = 1UL << 55, Detective = 1UL << 56,
    /// Of every other character; feet are alike.
    Body = 1UL << 57, Head = 1UL << 58, Feet = 1UL << 59,
}

static class Kinds
{
    internal static Kind AsKind(this EBallType type) => (Kind)(1UL << (int)type);
}
