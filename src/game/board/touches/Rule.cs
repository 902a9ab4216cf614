namespace Lavafall;

/// One row of the table: what happens to `One` when it touches `Other`. Both sides of a contact follow their own rows.
sealed record Rule(Kind One, Kind Other)
{
    /// It is gone. That happens once; a later contact of the same drop ends here.
    internal bool Vanishes { get; init; }
    internal bool TakesOther { get; init; }

    /// Of what it dies, if it lives. It may turn to where that came from.
    internal ECharacterDieReason? Dies { get; init; }
    internal bool Turns { get; init; }

    /// Of what the king dies.
    internal ECharacterDieReason? Kills { get; init; }

    internal Traces Traces { get; init; }

    /// A piece of rock or ice.
    internal Kind Leaves { get; init; }

    /// In flames; otherwise it steams.
    internal bool Burns { get; init; }

    /// No effect when no piece is to be had.
    internal bool ShowsOnlyPieces { get; init; }
    internal bool Hisses { get; init; }

    internal Func<Touch, bool>? When { get; init; }

    /// What else it means to either of them.
    internal Action<Touch>? Then { get; init; }
}

readonly record struct Touch(Component One, SceneObject Other, Vector2 Place)
{
    internal T As<T>() where T : Component => (T)One;
}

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
