using System.Linq;

namespace Orvane.Match3;

/// How a board of gems begins, and what comes into it later. Rows are counted from the top.
public sealed class GemPlan
{
    /// With fewer, some cells can't be filled without making a match.
    const int FewestColors = 3;

    public required int Columns { get; init; }
    public required int Rows { get; init; }

    /// Those of new gems.
    public required IReadOnlyList<ColorType> Colors { get; init; }

    /// The first colours, row by row; `Item` where an item lies.
    public required IReadOnlyList<IReadOnlyList<int>> Matrix { get; init; }
    public IReadOnlyList<GemItem> Items { get; init; } = [];

    /// What is no plain gem: it takes the place of the one that would lie there, and its colour.
    public IReadOnlyList<(int X, int Y, PieceType Type)> Specials { get; init; } = [];

    /// Nothing falls, and nothing new comes: the board is a wall.
    public bool IsWall { get; init; }

    /// Of a wall, row by row and with spaces between them: x is to go, o only if it is no plain gem, # has to stay, and the rest
    /// may do either. Without it, all has to go. Somebody stands on y and on +: all y may only go when no x is left, and all +
    /// never.
    public string? Wish { get; init; }

    /// Items keep coming, one for every so many rows that the first has sunk.
    public bool HasMoreItems { get; init; }
    public int RowsBetweenItems { get; init; } = 5;

    /// Of all that ever come, with those that lie there from the start.
    public int MostItems { get; init; } = int.MaxValue;

    /// Throws when no board can be made of it.
    public void Check()
    {
        if (Columns < 1 || Rows < 1) throw Fault($"{Columns} x {Rows} cells are no board");
        if (!IsWall && Colors.Distinct().Count() < FewestColors)
            throw Fault($"of {Colors.Distinct().Count()} colours ({string.Join(", ", Colors)}) no board without a match "
                + $"can be made; it needs {FewestColors}");
        if (Matrix.Count != Rows || Matrix.Any(row => row.Count != Columns))
            throw Fault($"the colours fill {Matrix.Count} rows of "
                + $"{string.Join(", ", Matrix.Select(static row => row.Count).Distinct())}, but the board has {Rows} of {Columns}");
        if (Wish is { } wish && wish.Length != Rows * (Columns + 1) - 1) throw Fault($"the wish \"{wish}\" isn't {Columns} x {Rows}");
        foreach (var item in Items)
            if (item.X < 0 || item.X + item.SizeX > Columns || item.Y < 0 || item.Y >= Rows)
                throw Fault($"an item of {item.SizeX} x {item.SizeY} at {item.X}, {item.Y} "
                    + $"doesn't stand in the {Columns} x {Rows} cells");
        if (HasMoreItems && Items.Count != 1)
            throw Fault($"items keep coming as copies of a first one, but there are {Items.Count}");
        if (HasMoreItems && RowsBetweenItems <= Items[0].SizeY)
            throw Fault($"one item after {RowsBetweenItems} rows is too many: each is {Items[0].SizeY} "
                + "high, and they would never end");
        foreach (var (x, y, type) in Specials)
            if (x < 0 || x >= Columns || y < 0 || y >= Rows || !new Gem(type).IsClearable)
                throw Fault($"no {type} can lie at {x}, {y}");
    }

    static ArgumentException Fault(string what) => new(what);
}
