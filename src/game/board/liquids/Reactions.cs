/*
 * Lists what each element does on touching another thing, and spreads that list once into a square
 * table, from which Between reads a row by two indexes. A pair is ordered, so each side of a
 * contact needs its own row: when lava meets water, lava's row vanishes it and leaves rock, while
 * water's only vanishes it. The rows are mere data; whoever asks for one carries it out.
 */
using static Lavafall.Matter;
using static Lavafall.Traces;

namespace Lavafall;

/// All rules between liquids, ice, rocks, pins, items and the hero.
static class Reactions
{
    /// <summary>
    /// A property that a row doesn't set keeps its default, so Water on FirePin vanishes with
    /// Traces at Never.
    /// </summary>
    static readonly Reaction[] all =
    [
        new(Lava, IcePin) { Vanishes = true, Traces = Sometimes, Hisses = true },
        new(Lava, Water) { Vanishes = true, Traces = Sometimes, Leaves = Rock, Hisses = true },
        new(Lava, Rock) { Vanishes = true, Traces = Sometimes, Leaves = Rock, Hisses = true },
        new(Lava, Glacier) { Vanishes = true, TakesOther = true, Traces = Sometimes, Hisses = true },
        new(Lava, LevelTargetItem) { TakesOther = true, LosesLevel = true, Traces = Always, Hisses = true },
        new(Lava, Item) { TakesOther = true, Traces = Sometimes, Hisses = true },
        new(Lava, Hero) { Kills = ECharacterDieReason.Fire },

        new(Water, FirePin) { Vanishes = true },
        new(Water, IcePin) { Vanishes = true, Traces = Always, Leaves = Ice, Hisses = true },
        new(Water, Lava) { Vanishes = true },
        new(Water, Rock) { Vanishes = true, Traces = SometimesOrEqual, Leaves = Rock, ShowsOnlyPieces = true },
        new(Water, Glacier) { Vanishes = true, Traces = Always, Leaves = Ice, Hisses = true },

        new(Ice, Water) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Lava) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Rock) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Glacier) { Vanishes = true, Traces = Sometimes, Leaves = Ice, Hisses = true },
        new(Ice, Hero) { Kills = ECharacterDieReason.Freeze },

        new(Glacier, Hero) { Kills = ECharacterDieReason.Freeze },
        new(Rock, Hero) { Kills = ECharacterDieReason.Stun },

        new(Item, Lava) { Vanishes = true, Traces = SometimesOrEqual },
        new(Quest, Lava) { Vanishes = true, LosesLevel = true, Traces = Always },
    ];

    /// <summary>
    /// Must stay below the list: static fields are set in the order of the text, and Arrange would
    /// otherwise loop over null.
    /// </summary>
    static readonly Reaction?[,] table = Arrange();

    /// Nothing when the two don't care for each other.
    internal static Reaction? Between(Matter element, Matter other) => table[(int)element, (int)other];

    static Reaction?[,] Arrange()
    {
        // Matter's values serve as indexes, so they must run from 0 without gaps: eleven now, with
        // Water on FirePin at [1, 8].
        var kinds = Enum.GetValues<Matter>().Length;
        var rows = new Reaction?[kinds, kinds];
        // Of two rows for the same pair, the later silently wins. Pairs without a row stay null.
        foreach (var row in all) rows[(int)row.Element, (int)row.Other] = row;
        return rows;
    }
}
