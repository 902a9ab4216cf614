namespace Lavafall;

/// Whose contact it is.
enum Element { Lava, Water, Ice, Glacier, Rock, Ball, QuestItem }

/// What the other one is to it. One thing can be several: a rock may be a ball, too.
enum Meeting { Water, Lava, Glacier, Rock, LevelTargetItem, FirePin, IcePin, Ball, Hero }

enum Piece { None, Rock, Ice }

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

/// One row of the rules of the board: what happens when an element touches something. Both sides of a contact follow
/// their own rows.
sealed record Reaction(Element Element, Meeting Other)
{
    /// The element is gone. That happens once; a later contact of the same drop ends here.
    internal bool Vanishes { get; init; }
    internal bool TakesOther { get; init; }
    internal ECharacterDieReason? Kills { get; init; }
    internal bool LosesLevel { get; init; }

    internal Traces Traces { get; init; }
    internal Piece Piece { get; init; }

    /// No effect when no piece is to be had.
    internal bool ShowsOnlyPieces { get; init; }
    internal bool Hisses { get; init; }
}
