using Lavafall.Engine.Drawing;

namespace Lavafall.Engine;

/// A picture that hangs from a rail like a curtain. It is fixed at its left edge and drawn to the right: the less it spans,
/// the closer its folds lie. Its hem can lag behind and swing.
public sealed class Cloth : Graphic
{
    const int Rows = 10, ColumnsInLength = 14;

    /// How much darker folds get that lie close together.
    const float Shade = 0.4f;

    [Designer] Sprite sprite;

    /// About as wide is one length of cloth, in own units. The last one ends at the moving edge.
    [Designer] float length = 560;

    /// How far the rail and the hem have been drawn: 0 is the fixed edge, 1 the opposite side of the rectangle.
    public float Rail { get; set; }
    public float Hem { get; set; }

    /// How far the folds are out of line at the hem, in own units, and where in their swing they are.
    public float Ripple { get; set; }
    public float Phase { get; set; }

    /// It may reach over its rectangle while it swings.
    internal override Rect PaintedArea => Rect.Rect with { Width = Rect.Rect.Width * Math.Max(1, Math.Max(Rail, Hem)) + Ripple };

    internal override void Paint(in Brush brush)
    {
        if (Rail <= 0 && Hem <= 0) return;
        var lengths = Math.Max(1, (int)MathF.Round(Rect.Rect.Width / length));
        var columns = lengths * ColumnsInLength;
        var light = 1 - Shade * (1 - Math.Clamp(Rail, 0, 1));
        var tint = new Color(Color.R * light, Color.G * light, Color.B * light, Color.A);
        for (var column = 0; column < columns; column++)
            for (var row = 0; row < Rows; row++)
            {
                var (left, right) = ((float)column / columns, (column + 1f) / columns);
                var (top, bottom) = ((float)row / Rows, (row + 1f) / Rows);
                var piece = new Vector2(column % ColumnsInLength, row) / new Vector2(ColumnsInLength, Rows);
                brush.DrawPiece(sprite, new(piece.X, piece.Y, 1f / ColumnsInLength, 1f / Rows),
                    At(left, top), At(right, top), At(right, bottom), At(left, bottom), tint);
            }
    }

    /// A point of the cloth, counted from its left top corner.
    Vector2 At(float across, float down)
    {
        var area = Rect.Rect;
        var drawn = (Rail + (Hem - Rail) * down * down) * area.Width;
        var wave = MathF.Sin(Phase + across * 9 - down * 2) * Ripple * down * across;
        return new(area.X + drawn * across + wave, area.Max.Y - area.Height * down);
    }
}
