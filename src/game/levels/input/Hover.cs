namespace Orvane.LevelSystem;

/// What a click would do lights up, and the pointer becomes a hand. Fingers don't hover: only a mouse moves without being
/// pressed.
sealed class Hover(Reach reach)
{
    IMove? move;
    Vector2 last;

    internal void Follow(Vector2 pointer)
    {
        if (pointer == last) return;
        last = pointer;
        var next = Pointer.IsOverInterface ? null : reach.Nearest(Camera.Main!.ScreenToWorld(pointer));
        Show(next is { IsOpen: true } ? next : null);
    }

    internal void End() => Show(null);

    void Show(IMove? next)
    {
        if (ReferenceEquals(next, move)) return;
        move.Alive()?.Shine(false);
        next?.Shine(true);
        move = next;
        Pointer.IsHand = next != null;
    }
}
