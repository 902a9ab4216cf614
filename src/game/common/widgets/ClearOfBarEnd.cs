namespace Orvane.UI;

/// Words on a progress bar: they stand in its larger part, the full or the free one, so that its end never crosses them.
public class ClearOfBarEnd : GameComponent
{
    [Designer] Image fill;
    float shown = -1;

    protected override void LateTick()
    {
        var full = Math.Clamp(((UIRect)fill.Transform).AnchorMax.X * fill.FillAmount, 0, 1);
        if (full == shown) return;
        shown = full;
        ((UIRect)Transform).SetAnchors(new(full < 0.5f ? full : 0, 0), new(full < 0.5f ? 1 : full, 1));
    }
}
