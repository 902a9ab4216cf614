namespace Orvane.UI;

/// Fills a strip that the content of a screen leaves free: the bar behind a notch. Nothing, on a screen without one.
public class UnsafeAreaComponent : SafeAreaBase
{
    [Designer] EPosition position;

    public EPosition Position { get => position; set => position = value; }

    protected override void Place(Vector2 min, Vector2 max)
    {
        switch (position)
        {
            case EPosition.Top: Stretch(new(0, max.Y), Vector2.One); break;
            case EPosition.Bottom: Stretch(Vector2.Zero, new(1, min.Y)); break;
            case EPosition.Left: Stretch(Vector2.Zero, new(min.X, 1)); break;
            case EPosition.Right: Stretch(new(max.X, 0), Vector2.One); break;
            default: throw new ArgumentOutOfRangeException(nameof(Position), position, $"{Name} covers no such strip.");
        }
    }
}

/// One of the strips outside the safe area.
public enum EPosition { Top = 0, Bottom = 1, Left = 2, Right = 3 }
