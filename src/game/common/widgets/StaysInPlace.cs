namespace Orvane.UI;

/// Stays where it is while its popup grows or shrinks, and only fades: the counters above a popup lie exactly over those of
/// the page below it, and would else be seen twice, the upper ones on their way out of the screen.
public class StaysInPlace : GameComponent
{
    UIRect rect, popup;
    CanvasGroup group;
    Vector2 place;
    float scale, grown = 1;

    protected override void OnCreated()
    {
        (rect, popup) = ((UIRect)Transform, (UIRect)Transform.Parent!);
        (place, scale) = (rect.AnchoredPosition, rect.LocalScale.X);
        group = this.GetOrAddComponent<CanvasGroup>();
    }

    protected override void LateTick()
    {
        var now = popup.LocalScale.X;
        if (now == grown) return;
        grown = now;
        group.Alpha = Math.Clamp01(now);
        if (now <= 0) return;
        var anchor = ((rect.AnchorMin + rect.AnchorMax) / 2 - popup.Pivot) * popup.Size;
        rect.AnchoredPosition = (anchor + place) / now - anchor;
        rect.LocalScale = new(scale / now, scale / now, 1);
    }
}
