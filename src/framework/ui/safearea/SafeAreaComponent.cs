namespace Orvane.UI;

/// Keeps the content of a screen inside the safe area. A side without its flag goes to the edge of the screen.
public class SafeAreaComponent : SafeAreaBase
{
    [Designer] EPadding padding = EPadding.All;

    public EPadding Padding { get => padding; set => padding = value; }

    public override void ResetRect()
    {
        base.ResetRect();
        Stretch(Vector2.Zero, Vector2.One);
    }

    protected override void Place(Vector2 min, Vector2 max) =>
        Stretch(new(Keeps(EPadding.Left) ? min.X : 0, Keeps(EPadding.Bottom) ? min.Y : 0),
            new(Keeps(EPadding.Right) ? max.X : 1, Keeps(EPadding.Top) ? max.Y : 1));

    bool Keeps(EPadding side) => (padding & side) != 0;
}

/// The sides on which an element keeps clear of what covers the screen.
[Flags]
public enum EPadding
{
    Top = 1,
    Bottom = 2,
    Left = 4,
    Right = 8,
    All = -1,
}
