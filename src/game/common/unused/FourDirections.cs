namespace Orvane.SceneFlow;

static class FourDirections
{
    internal static Vector2 Way(this EFourDirection direction) => direction switch
    {
        EFourDirection.Top => Vector2.UnitY,
        EFourDirection.Down => -Vector2.UnitY,
        EFourDirection.Left => -Vector2.UnitX,
        _ => Vector2.UnitX,
    };

    /// Only up and down, or only sideways; the other coordinate may be moved by somebody else.
    internal static Tween MoveAlong(this UIRect rect, EFourDirection direction, Vector2 to, float duration) =>
        direction is EFourDirection.Top or EFourDirection.Down ? Tween.AnchoredPositionY(rect, to.Y, duration)
            : Tween.AnchoredPositionX(rect, to.X, duration);
}
