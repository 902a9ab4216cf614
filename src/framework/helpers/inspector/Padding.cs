/*
 * Shrinks a rectangle by margins on four sides and shifts it by an offset.
 */
namespace Orvane.Apex;

/// Room left free around a rectangle.
public record struct Padding(
    float top, float bottom, float left, float right, float xOffset = 0, float yOffset = 0, float space = 0)
{
    /// <summary>
    /// Offsets move without resizing. With all four margins 5, a 100 by 20 rectangle at (0, 0)
    /// becomes 90 by 10 at (5, 5).
    /// </summary>
    public readonly Rect PaddingRect(Rect source) => new(source.X + left + xOffset, source.Y + top + yOffset,
        source.Width - right - left, source.Height - bottom - top);

    /// <summary>
    /// The one place where space counts.
    /// </summary>
    public readonly float GetHeightDifference() => space + bottom + yOffset;
}
