namespace Lavafall;

/// One row of the rules of the board: what happens when an element touches something. Both sides of a contact follow
/// their own rows.
sealed record Reaction(Matter Element, Matter Other)
{
    /// The element is gone. That happens once; a later contact of the same drop ends here.
    internal bool Vanishes { get; init; }
    internal bool TakesOther { get; init; }
    internal ECharacterDieReason? Kills { get; init; }
    internal bool LosesLevel { get; init; }

    internal Traces Traces { get; init; }

    /// A piece of rock or ice.
    internal Matter? Leaves { get; init; }

    /// No effect when no piece is to be had.
    internal bool ShowsOnlyPieces { get; init; }
    internal bool Hisses { get; init; }
}

/// What things on the board are to each other. One thing can be several: a rock may be an item, too.
/// A new one needs a class below ReactingElement with an EBallType of its own, a line in ReactingElement.MatterOf, without
/// which others don't feel it, and its rows in Reactions.
enum Matter { Lava, Water, Ice, Glacier, Rock, Item, Quest, LevelTargetItem, FirePin, IcePin, Hero }

/// How often a reaction leaves its traces: the piece, the effect and perhaps the hiss.
enum Traces
{
    Never,
    /// By the chance of the drop's template.
    Sometimes,
    /// The same, and one more throw in a hundred.
    SometimesOrEqual,
    Always,
}
