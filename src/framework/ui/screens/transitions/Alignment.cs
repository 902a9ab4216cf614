namespace Orvane.UI;

/// Where a screen stands before or after a transition: in its place, or one screen beside it.
public enum Alignment { Left = 0, Right = 1, Top = 2, Bottom = 3, Center = 4 }

public static class AlgimentExtension
{
    public static Vector3 ToPosition(this Alignment alignment, UIRect rect)
    {
        var size = rect.Size;
        var at = alignment switch
        {
            Alignment.Left => new Vector2(-size.X, 0),
            Alignment.Right => new(size.X, 0),
            Alignment.Top => new(0, size.Y),
            Alignment.Bottom => new(0, -size.Y),
            Alignment.Center => Vector2.Zero,
            _ => throw new ArgumentOutOfRangeException(nameof(alignment), alignment, null),
        };
        return new(at, rect.LocalPosition.Z);
    }
}
