namespace Lavafall.Engine;

/// The place in the interface where the foremost of the board are drawn once more: those with at least this sorting
/// order stand before everything that lies under it, such as the shade of a popup.
public sealed class BoardFront : Graphic
{
    [Designer] int fromOrder = 1000;

    internal override void Paint(in Brush brush) => brush.DrawBoard(fromOrder);
}
