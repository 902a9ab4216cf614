namespace Orvane.Match3;

/// How gems fall into holes, straight down or past what blocks them, how items sink, and what comes in from above.
public sealed partial class GemBoard
{
    /// In somebody's thoughts new gems have no colour yet.
    readonly bool isThought;

    /// From which side a row is swept; it changes with each step, so that no side gets more.
    bool isInverse;

    /// By the first item since the last one came in.
    int rowsSunk;

    /// By all items together.
    public int RowsSunk { get; private set; }
    public int ItemsReleased { get; private set; }

    /// All that comes of a swap, at once. Answers how many steps it takes to show it.
    public int Settle()
    {
        if (IsWall) return 0;
        var steps = 0;
        do
        {
            steps++;
            while (FillStep()) steps++;
        } while (ClearAllValidMatches());
        return steps;
    }

    /// Everything that has room falls by one row. False when nothing moves any more.
    public bool FillStep()
    {
        var isMoving = ReleaseItems();
        var canItemSink = CanItemSink();
        for (var y = Rows - 2; y >= 0; y--)
        {
            isMoving |= SinkItems(y);
            for (var i = 0; i < Columns; i++) isMoving |= Fall(Swept(i), y, canItemSink);
        }
        isMoving |= EnterItem();
        for (var x = 0; x < Columns; x++)
            if (this[x, 0].IsEmpty)
            {
                this[x, 0] = new(PieceType.Normal, isThought ? ColorType.Any : plan.Colors[chance(plan.Colors.Count)]);
                stage?.Enter(x);
                isMoving = true;
            }
        if (isMoving) isInverse = !isInverse;
        return isMoving;
    }

    int Swept(int i) => isInverse ? Columns - 1 - i : i;

    bool ReleaseItems()
    {
        var isAny = false;
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            if (item.Y < (item.IsHeavy ? Rows - 2 : Rows - 1)) continue;
            Remove(item);
            items.RemoveAt(i);
            if (item.IsHeavy)
                for (var x = item.X; x < item.X + item.SizeX; x++) ClearPiece(x, Rows - 1);
            ItemsReleased++;
            stage?.Release(item);
            isAny = true;
        }
        return isAny;
    }

    bool CanItemSink()
    {
        foreach (var item in items)
            if (HasRoomBelow(item)) return true;
        return false;
    }

    bool HasRoomBelow(GemItem item)
    {
        if (item.Y + 1 >= Rows) return false;
        for (var i = 0; i < item.SizeX; i++)
            if (!this[item.X + i, item.Y + 1].IsEmpty) return false;
        return true;
    }

    bool SinkItems(int y)
    {
        var isAny = false;
        for (var i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.Y != y || !HasRoomBelow(item)) continue;
            Sink(item);
            if (i == 0) rowsSunk++;
            RowsSunk++;
            isAny = true;
        }
        return isAny;
    }

    void Sink(GemItem item)
    {
        Remove(item);
        item.Y++;
        Put(item);
        stage?.Sink(item);
    }

    /// Straight down, or into a hole at the side that nothing can reach from above.
    bool Fall(int x, int y, bool canItemSink)
    {
        if (!this[x, y].IsMovable) return false;
        if (this[x, y + 1].IsEmpty) return Move(x, y, x);
        if (canItemSink) return false;
        var side = isInverse ? 1 : -1;
        return FallAside(x, y, x + side) || FallAside(x, y, x - side);
    }

    bool FallAside(int x, int y, int newX) =>
        IsInside(newX, y + 1) && this[newX, y + 1].IsEmpty && IsSheltered(newX, y) && Move(x, y, newX);

    bool IsSheltered(int x, int y)
    {
        for (; y >= 0; y--)
            if (!this[x, y].IsEmpty) return !this[x, y].IsMovable;
        return false;
    }

    bool Move(int x, int y, int newX)
    {
        (this[newX, y + 1], this[x, y]) = (this[x, y], default);
        stage?.Move(x, y, newX, y + 1);
        return true;
    }

    bool EnterItem()
    {
        if (!plan.HasMoreItems || rowsSunk < plan.RowsBetweenItems) return false;
        if (ItemsReleased + items.Count >= plan.MostItems) return false;
        rowsSunk = 0;
        var first = plan.Items[0];
        for (var i = 0; i < first.SizeX; i++)
            if (!this[first.X + i, 0].IsEmpty) return false;
        var item = new GemItem(first.X, -1, first.SizeX, first.SizeY, first.IsHeavy);
        items.Add(item);
        stage?.Enter(item);
        Sink(item);
        return true;
    }

    void Put(GemItem item) => Fill(item, isTaken: true);
    void Remove(GemItem item) => Fill(item, isTaken: false);

    /// Cells above the board belong to nobody.
    void Fill(GemItem item, bool isTaken)
    {
        for (var x = item.X; x < item.X + item.SizeX; x++)
            for (var y = item.Y; y > item.Y - item.SizeY && y >= 0; y--)
                this[x, y] = !isTaken ? default
                    : new(x == item.X && y == item.Y ? PieceType.ItemBase : PieceType.Item, ColorType.Item);
    }
}
