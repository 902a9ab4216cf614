namespace Orvane.Match3;

public enum ColorType { Yellow, Cyan, Red, Blue, Green, Pink, Any, Count, Item }

public enum PieceType { Empty, Normal, Bubble, RowClear, ColumnClear, Rainbow, Count, ItemBase, Item }

/// What lies in a cell of a board of gems. A hole is one too, of the kind Empty.
public readonly record struct Gem(PieceType Type, ColorType Color = ColorType.Any)
{
    public bool IsEmpty => Type == PieceType.Empty;
    public bool IsMovable => Type is PieceType.Normal or PieceType.RowClear or PieceType.ColumnClear or PieceType.Rainbow;
    public bool IsClearable => IsMovable || Type == PieceType.Bubble;
    public bool IsColored => IsMovable && Color < ColorType.Any;
}

/// A thing of several cells that sinks through the board: a giant, a sack or a stone. X and Y are its lower left cell. A heavy
/// one breaks through the last row.
public sealed class GemItem(int x, int y, int sizeX, int sizeY, bool isHeavy = false)
{
    readonly bool stoodOut = y < sizeY - 1;

    public int X => x;
    public int Y { get; internal set; } = y;
    public int SizeX => sizeX;
    public int SizeY { get; } = sizeY;
    public bool IsHeavy => isHeavy;

    /// Who stood out of the board has sunk into it. What lay there from the start has to fall out.
    public bool IsOutOfTheWay => stoodOut && Y >= SizeY - 1;

    internal GemItem Copy() => (GemItem)MemberwiseClone();
}

/// An exchange of a gem with its right or lower neighbour.
public readonly record struct GemSwap(int X, int Y, bool IsDown)
{
    public int OtherX => IsDown ? X : X + 1;
    public int OtherY => IsDown ? Y + 1 : Y;
}
