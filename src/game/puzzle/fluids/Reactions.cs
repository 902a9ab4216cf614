/*
 * Holds the board's contact rules as data and finds the one for a given pair. The rows are written
 * as a readable list, which the static constructor spreads over a grid indexed by element and
 * meeting. Between then reads a single cell, so a contact needs no search. The order of the pair
 * matters: each side of a contact asks with itself as the element.
 */
namespace Lavafall;

/// All rules between liquids, ice, rocks, pins, items and the hero.
static class Reactions
{
    /// <summary>
    /// Lava meeting water may leave a rock, while the row for water meeting lava only removes the
    /// water, so one contact doesn't leave traces twice. A new pair needs a row for each side that
    /// is to react.
    /// </summary>
    internal static readonly Reaction[] All =
    [
        new(Element.Lava, Meeting.IcePin) { Vanishes = true, Traces = Traces.Sometimes, Hisses = true },
        new(Element.Lava, Meeting.Water) { Vanishes = true, Traces = Traces.Sometimes, Piece = Piece.Rock, Hisses = true },
        new(Element.Lava, Meeting.Rock) { Vanishes = true, Traces = Traces.Sometimes, Piece = Piece.Rock, Hisses = true },
        new(Element.Lava, Meeting.Glacier) { Vanishes = true, TakesOther = true, Traces = Traces.Sometimes, Hisses = true },
        new(Element.Lava, Meeting.LevelTargetItem) { TakesOther = true, Traces = Traces.Always, Hisses = true, LosesLevel = true },
        new(Element.Lava, Meeting.Ball) { TakesOther = true, Traces = Traces.Sometimes, Hisses = true },
        new(Element.Lava, Meeting.Hero) { Kills = ECharacterDieReason.Fire },

        new(Element.Water, Meeting.FirePin) { Vanishes = true },
        new(Element.Water, Meeting.IcePin) { Vanishes = true, Traces = Traces.Always, Piece = Piece.Ice, Hisses = true },
        new(Element.Water, Meeting.Lava) { Vanishes = true },
        new(Element.Water, Meeting.Rock) { Vanishes = true, Traces = Traces.SometimesOrEqual, Piece = Piece.Rock, ShowsOnlyPieces = true },
        new(Element.Water, Meeting.Glacier) { Vanishes = true, Traces = Traces.Always, Piece = Piece.Ice, Hisses = true },

        new(Element.Ice, Meeting.Water) { Vanishes = true, Traces = Traces.Sometimes, Piece = Piece.Ice, Hisses = true },
        new(Element.Ice, Meeting.Lava) { Vanishes = true, Traces = Traces.Sometimes, Piece = Piece.Ice, Hisses = true },
        new(Element.Ice, Meeting.Rock) { Vanishes = true, Traces = Traces.Sometimes, Piece = Piece.Ice, Hisses = true },
        new(Element.Ice, Meeting.Glacier) { Vanishes = true, Traces = Traces.Sometimes, Piece = Piece.Ice, Hisses = true },
        new(Element.Ice, Meeting.Hero) { Kills = ECharacterDieReason.Freeze },

        new(Element.Glacier, Meeting.Hero) { Kills = ECharacterDieReason.Freeze },
        new(Element.Rock, Meeting.Hero) { Kills = ECharacterDieReason.Stun },

        new(Element.Ball, Meeting.Lava) { Vanishes = true, Traces = Traces.SometimesOrEqual },
        new(Element.QuestItem, Meeting.Lava) { Vanishes = true, Traces = Traces.Always, LosesLevel = true },
    ];

    /// <summary>
    /// Seven elements by nine meetings make 63 cells, and those without a row stay null. The enum
    /// values serve as indexes, so they must run from 0 without gaps.
    /// </summary>
    static readonly Reaction?[,] table = new Reaction?[Enum.GetValues<Element>().Length, Enum.GetValues<Meeting>().Length];

    static Reactions()
    {
        // Of two rows for the same pair, the later one would silently win.
        foreach (var row in All) table[(int)row.Element, (int)row.Other] = row;
    }

    /// Nothing when the two don't care for each other.
    internal static Reaction? Between(Element element, Meeting other) => table[(int)element, (int)other];
}
