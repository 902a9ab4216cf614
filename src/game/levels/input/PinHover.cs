namespace Orvane.LevelSystem;

/// The pin that a click would pull lights up, and the pointer becomes a hand. Fingers don't hover: only a mouse moves
/// without being pressed.
sealed class PinHover(Reach reach)
{
    Pin? pin;
    Vector2 last;

    internal void Follow(Vector2 pointer)
    {
        if (pointer == last) return;
        last = pointer;
        Show(Pointer.IsOverInterface ? null
            : reach.Nearest(Camera.Main!.ScreenToWorld(pointer))?.GetComponentInParent<Pin>());
    }

    internal void End() => Show(null);

    void Show(Pin? next)
    {
        if (ReferenceEquals(next, pin)) return;
        pin.Alive()?.Shine(false);
        next?.Shine(true);
        pin = next;
        Pointer.IsHand = next != null;
    }
}
