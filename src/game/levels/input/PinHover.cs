namespace Orvane.LevelSystem;

/// The pin that a click would pull lights up, and the pointer becomes a hand, also over a rope that it would cut. Fingers
/// don't hover: only a mouse moves without being pressed.
sealed class PinHover(Reach reach)
{
    Pin? pin;
    Vector2 last;
    /// Others show it, too.
    bool isHand;

    internal void Follow(Vector2 pointer)
    {
        if (pointer == last) return;
        last = pointer;
        var touched = Pointer.IsOverInterface ? null : reach.Nearest(Camera.Main!.ScreenToWorld(pointer));
        var next = touched?.GetComponentInParent<Pin>();
        Show(next, next != null || touched?.GetComponentInParent<Rope>() is { CanBeCut: true });
    }

    internal void End() => Show(null, false);

    void Show(Pin? next, bool asHand)
    {
        if (asHand != isHand) Pointer.IsHand = isHand = asHand;
        if (ReferenceEquals(next, pin)) return;
        pin.Alive()?.Shine(false);
        next?.Shine(true);
        pin = next;
    }
}
