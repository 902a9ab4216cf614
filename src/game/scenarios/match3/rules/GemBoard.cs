using System.Linq;
using System.Text;

namespace Orvane.Match3;

/// The rules of a board of gems: what a swap clears, what falls then (GemBoard.Fall.cs), and
/// what a wall is to become (GemBoard.Wall.cs). It knows no scene; the
/// game shows one, tests and benchmarks play thousands. Three in a line match, and four in a square.
public sealed partial class GemBoard
{
    const int MostDeals = 1000;

    readonly GemPlan plan;
    readonly Gem[] cells;
    readonly List<GemItem> items = [];
    readonly Func<int, int> chance;
    readonly IGemStage? stage;

    /// `chance` gives a number below its argument.
    public GemBoard(GemPlan plan, Func<int, int> chance, IGemStage? stage = null)
    {
        plan.Check();
        (this.plan, this.chance, this.stage) = (plan, chance, stage);
        cells = new Gem[Columns * Rows];
        for (var y = 0; y < Rows; y++)
            for (var x = 0; x < Columns; x++)
                if (plan.Matrix[y][x] is var color && color != (int)ColorType.Item)
                    this[x, y] = new(PieceType.Normal, (ColorType)color);
        foreach (var (x, y, type) in plan.Specials)
            this[x, y] = new(type, type is PieceType.Rainbow or PieceType.Bubble ? ColorType.Any : this[x, y].Color);
        foreach (var item in plan.Items)
        {
            items.Add(item.Copy());
            Put(items[^1]);
        }
        rowsSunk = items.Count > 0 ? items[0].Y : 0;
    }

    GemBoard(GemBoard other)
    {
        (plan, chance, cells) = (other.plan, static _ => throw new InvalidOperationException(), [.. other.cells]);
        (isInverse, rowsSunk, RowsSunk) = (other.isInverse, other.rowsSunk, other.RowsSunk);
        (ItemsReleased, PiecesCleared) = (other.ItemsReleased, other.PiecesCleared);
        foreach (var item in other.items) items.Add(item.Copy());
        isThought = true;
    }

    public int Columns => plan.Columns;
    public int Rows => plan.Rows;
    public IReadOnlyList<GemItem> Items => items;
    public bool IsWall => plan.IsWall;

    /// Nothing stands in the way any more: a wall is gone, or all items have sunk into the board or through it.
    public bool IsOpen => IsWall ? GemsInTheWay == 0 && WantsSomething && Harm == WallHarm.None
        : plan.Items.Count > 0 && !plan.HasMoreItems && items.TrueForAll(static item => item.IsOutOfTheWay);

    public int PiecesCleared { get; private set; }

    public Gem this[int x, int y]
    {
        get => cells[y * Columns + x];
        private set => cells[y * Columns + x] = value;
    }

    /// The same board in somebody's thoughts: he doesn't know the colours of the gems to come.
    public GemBoard Think() => new(this);

    /// A letter for each cell, row by row: the number of its colour, or what else lies there.
    public override string ToString()
    {
        var text = new StringBuilder();
        for (var i = 0; i < cells.Length; i++)
        {
            if (i > 0 && i % Columns == 0) text.Append(' ');
            text.Append(cells[i] switch
            {
                { IsEmpty: true } => '.',
                { Type: PieceType.Normal, Color: < ColorType.Any } plain => (char)('0' + (int)plain.Color),
                { Type: PieceType.Normal } => '?',
                { Type: PieceType.ItemBase or PieceType.Item } => '#',
                { Type: PieceType.Rainbow } => '*',
                var special => special.Type.ToString()[0],
            });
        }
        return text.ToString();
    }

    public int Count(PieceType type)
    {
        var count = 0;
        foreach (var gem in cells)
            if (gem.Type == type) count++;
        return count;
    }

    /// Whether the gem there is part of a match.
    public bool GetMatch(int x, int y)
    {
        var gem = this[x, y];
        if (!gem.IsColored) return false;
        if (Run(-1, 0) + Run(1, 0) >= 2 || Run(0, -1) + Run(0, 1) >= 2) return true;
        for (var side = -1; side <= 1; side += 2)
            if (Is(x + side, y) && (Is(x, y - 1) && Is(x + side, y - 1) || Is(x, y + 1) && Is(x + side, y + 1))) return true;
        return false;

        bool Is(int otherX, int otherY) => IsInside(otherX, otherY) && this[otherX, otherY] is { IsColored: true } other
            && other.Color == gem.Color;

        int Run(int wayX, int wayY)
        {
            var length = 0;
            while (Is(x + (length + 1) * wayX, y + (length + 1) * wayY)) length++;
            return length;
        }
    }

    /// A swap that changes something: it makes a match, or moves a rainbow.
    public bool IsValid(GemSwap swap)
    {
        if (!IsInside(swap.OtherX, swap.OtherY)) return false;
        var (one, other) = (this[swap.X, swap.Y], this[swap.OtherX, swap.OtherY]);
        if (!one.IsMovable || !other.IsMovable) return false;
        if (one.Type == PieceType.Rainbow || other.Type == PieceType.Rainbow) return true;
        Exchange(swap);
        var isMatch = GetMatch(swap.X, swap.Y) || GetMatch(swap.OtherX, swap.OtherY);
        Exchange(swap);
        return isMatch;
    }

    public List<GemSwap> FindSwaps()
    {
        var found = new List<GemSwap>();
        for (var y = 0; y < Rows; y++)
            for (var x = 0; x < Columns; x++)
            {
                if (IsValid(new(x, y, false))) found.Add(new(x, y, false));
                if (IsValid(new(x, y, true))) found.Add(new(x, y, true));
            }
        return found;
    }

    public bool HasSwap()
    {
        for (var y = 0; y < Rows; y++)
            for (var x = 0; x < Columns; x++)
                if (IsValid(new(x, y, false)) || IsValid(new(x, y, true))) return true;
        return false;
    }

    /// False, and nothing happens, when the swap isn't valid. What it clears leaves holes: the board has to fall.
    public bool SwapPieces(GemSwap swap)
    {
        if (!IsValid(swap)) return false;
        Exchange(swap);
        stage?.Exchange(swap.X, swap.Y, swap.OtherX, swap.OtherY);
        var (one, other) = (this[swap.OtherX, swap.OtherY], this[swap.X, swap.Y]);
        if (one.Type == PieceType.Rainbow && other.IsColored) ClearPiece(swap.OtherX, swap.OtherY, other.Color);
        if (other.Type == PieceType.Rainbow && one.IsColored) ClearPiece(swap.X, swap.Y, one.Color);
        ClearAllValidMatches();
        ClearSwappedLine(swap.OtherX, swap.OtherY, one);
        ClearSwappedLine(swap.X, swap.Y, other);
        return true;
    }

    public bool ClearAllValidMatches()
    {
        Span<bool> isMatch = stackalloc bool[cells.Length];
        var isAny = false;
        for (var i = 0; i < cells.Length; i++) isAny |= isMatch[i] = GetMatch(i % Columns, i / Columns);
        if (!isAny) return false;
        for (var i = 0; i < cells.Length; i++)
            if (isMatch[i]) ClearPiece(i % Columns, i / Columns);
        return true;
    }

    /// The gems that can move take other colours, so that nothing matches and something can be swapped. False when the
    /// board can't be dealt so.
    public bool DealAnew()
    {
        for (var deal = 0; deal < MostDeals; deal++)
        {
            RollColors();
            if (!HasSwap()) continue;
            for (var i = 0; i < cells.Length; i++)
                if (cells[i].IsColored) stage?.Recolor(i % Columns, i / Columns);
            return true;
        }
        return false;
    }

    void RollColors()
    {
        for (var i = 0; i < cells.Length; i++)
            if (cells[i].IsColored) cells[i] = cells[i] with { Color = ColorType.Count };       // still to be rolled
        for (var i = 0; i < cells.Length; i++)
            if (cells[i].Color == ColorType.Count)
                do cells[i] = cells[i] with { Color = plan.Colors[chance(plan.Colors.Count)] };
                while (GetMatch(i % Columns, i / Columns));
    }

    void Exchange(GemSwap swap) =>
        (this[swap.X, swap.Y], this[swap.OtherX, swap.OtherY]) = (this[swap.OtherX, swap.OtherY], this[swap.X, swap.Y]);

    void ClearSwappedLine(int x, int y, Gem swapped)
    {
        if (swapped.Type is PieceType.RowClear or PieceType.ColumnClear && this[x, y] == swapped) ClearPiece(x, y);
    }

    /// Also what it takes with it: a row, a column, all of one colour, and the bubbles beside it.
    void ClearPiece(int x, int y, ColorType rainbow = ColorType.Yellow)
    {
        var gem = this[x, y];
        if (!gem.IsClearable) return;
        Clear(x, y);
        if (gem.Type == PieceType.RowClear)
            for (var i = 0; i < Columns; i++) ClearPiece(i, y);
        else if (gem.Type == PieceType.ColumnClear)
            for (var i = 0; i < Rows; i++) ClearPiece(x, i);
        else if (gem.Type == PieceType.Rainbow)
            for (var i = 0; i < cells.Length; i++)
                if (cells[i].IsColored && cells[i].Color == rainbow) ClearPiece(i % Columns, i / Columns);
        Burst(x - 1, y);
        Burst(x + 1, y);
        Burst(x, y - 1);
        Burst(x, y + 1);
    }

    void Burst(int x, int y)
    {
        if (IsInside(x, y) && this[x, y].Type == PieceType.Bubble) Clear(x, y);
    }

    void Clear(int x, int y)
    {
        this[x, y] = default;
        PiecesCleared++;
        stage?.Clear(x, y);
    }

    bool IsInside(int x, int y) => x >= 0 && x < Columns && y >= 0 && y < Rows;
}
