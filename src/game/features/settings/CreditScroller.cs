namespace Orvane.SceneFlow;

/// Scrolls a list slowly to its end. Finger, wheel and scroll bar stop it; when the list has come to rest after them,
/// it goes on from there. It lies beside the scroll view.
public class CreditScroller : GameComponent
{
    /// From rest to the full speed.
    const float EaseIn = 1;

    [Designer] ScrollView scrollRect;

    /// Units a second.
    [Designer] float scrollSpeed = 100;
    [Designer] float initialDelay = 1;

    /// Since it has last begun.
    float seconds;

    /// Where it has left the list. Anywhere else, the player has moved it.
    float place;
    bool isTouched;

    UIRect Content => scrollRect.Content;

    protected override void OnEnabled()
    {
        seconds = -initialDelay;
        Content.SetAnchoredPositionY(place = 0);
        isTouched = false;
    }

    protected override void OnPointerPress(PointerEvent pointer) => isTouched = true;
    protected override void OnPointerRelease(PointerEvent pointer) => isTouched = false;

    protected override void LateTick()
    {
        var end = Content.Size.Y - ((UIRect)scrollRect.Transform).Size.Y;
        var now = Content.AnchoredPosition.Y;
        if (isTouched || Math.Abs(now - place) > 0.01f)
        {
            (place, seconds) = (now, 0);
            return;
        }
        seconds += Time.Delta;
        if (seconds <= 0 || now >= end) return;
        place = Math.Min(now + scrollSpeed * Math.Min(seconds / EaseIn, 1) * Time.Delta, end);
        Content.SetAnchoredPositionY(place);
    }
}
