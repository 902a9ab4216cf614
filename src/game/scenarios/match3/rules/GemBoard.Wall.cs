using System.Linq;

namespace Orvane.Match3;

/// What a swap can spoil on a wall besides its gems: a gem that had to stay is gone, somebody has lost the floor under his feet, or
/// what lies there has fallen too soon.
public enum WallHarm { None, Hole, Fall, TooSoon }

/// A wall of gems, and what is wished of it: GemPlan.Wish explains the marks.
public sealed partial class GemBoard
{
    /// Or else the wall only holds what lies on it, and that decides the level.
    internal bool WantsSomething => plan.Wish?.AsSpan().ContainsAny('x', 'o') ?? true;

    internal WallHarm Harm
    {
        get
        {
            if (plan.Wish == null) return WallHarm.None;
            var (isHole, isFloor, isFloorLeft, isLast, isLastLeft, isFirstLeft) = (false, false, false, false, false, false);
            for (var cell = 0; cell < cells.Length; cell++)
            {
                var isLeft = !cells[cell].IsEmpty;
                switch (WishFor(cell))
                {
                    case '#': isHole |= !isLeft; break;
                    case '+': (isFloor, isFloorLeft) = (true, isFloorLeft || isLeft); break;
                    case 'y': (isLast, isLastLeft) = (true, isLastLeft || isLeft); break;
                    case 'x': isFirstLeft |= isLeft; break;
                }
            }
            return isFloor && !isFloorLeft ? WallHarm.Fall : isLast && !isLastLeft && isFirstLeft ? WallHarm.TooSoon
                : isHole ? WallHarm.Hole : WallHarm.None;
        }
    }

    internal int GemsInTheWay
    {
        get
        {
            var count = 0;
            for (var i = 0; i < cells.Length; i++)
                if (IsInTheWay(i)) count++;
            return count;
        }
    }

    /// What isn't yet as it should be, or no longer.
    internal bool IsInTheWay(int cell) => WishFor(cell) switch
    {
        'x' or 'y' => cells[cell].IsColored,
        'o' => !cells[cell].IsEmpty && cells[cell].Type != PieceType.Normal,
        '#' => cells[cell].IsEmpty,
        _ => false,
    };

    /// The cells whose gems had to stay, or had to go first.
    internal List<int> FindHarm()
    {
        var harm = Harm;
        return [.. Enumerable.Range(0, cells.Length).Where(cell => (harm, WishFor(cell)) switch
        {
            (WallHarm.Fall, '+') => true,
            (WallHarm.Hole, '#') or (WallHarm.TooSoon, 'x') => IsInTheWay(cell),
            _ => false,
        })];
    }

    /// Less than a match, and nothing else is there that could take them along.
    internal bool HasTooFew(ColorType color) => cells.Count(gem => gem.IsColored && gem.Color == color) < 3
        && Array.TrueForAll(cells, static gem => gem.IsEmpty || !gem.IsClearable || gem.Type is PieceType.Normal or PieceType.Bubble);

    char WishFor(int cell) => plan.Wish?[cell + cell / Columns] ?? 'x';
}
