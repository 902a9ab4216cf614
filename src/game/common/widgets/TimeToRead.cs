namespace Orvane.UI;

/// On a button with a price, be it coins or an ad: nobody pays what he couldn't read. Taps count only when the words have
/// stood there for a moment, unchanged and with nothing over them, and until then the button is pale. Who has bought something
/// looks at that first, and longer: the next thing may have the same price. Also on a button that leads away from where another
/// one was a moment ago.
public class TimeToRead : GameComponent
{
    const float PaleUntilThen = 0.45f;

    /// A price that comes under the finger is read later.
    const float TimeToNoticeThere = 0.6f;

    /// Whoever looks whether something lies over it walks through all that is shown: a few times a second will do.
    const int FramesBetweenLooks = 6;

    [Designer] Text words;
    [Designer] float timeToNotice = 0.35f;

    /// Shorter where one buys on and on.
    [Designer] float timeAfterPurchase = 1;

    UIButton button;
    string? read;
    float seconds;
    bool isCovered;
    Tween fading;

    protected override void OnCreated()
    {
        button = Need<UIButton>();
        button.OnClick.Add(() => (read, seconds) = (null, timeAfterPurchase));
    }

    protected override void OnEnabled()
    {
        (read, seconds) = (null, UIButton.IsFingerStillAt(PlaceOf(words.Rect)) ? Math.Max(timeToNotice, TimeToNoticeThere) : timeToNotice);
        Show(PaleUntilThen);                // also in the frame before the first tick
    }

    protected override void Tick()
    {
        var isNew = words.Value != read;
        if (!isNew && Time.FrameCount % FramesBetweenLooks > 0) return;
        var wasCovered = isCovered;
        isCovered = !CanBeSeen(words.Rect);
        if (!isNew && !isCovered && !wasCovered) return;
        read = words.Value;
        button.Ignore(seconds);
        fading.Stop();
        if (isCovered) Show(PaleUntilThen);
        else fading = Tween.Custom(PaleUntilThen, 1, new(seconds) { Ease = Ease.InQuad }, Show, this);
    }

    void Show(float alpha)
    {
        words.Alpha = alpha;
        if (button.TargetGraphic is { } picture) picture.Alpha = alpha;
    }

    bool CanBeSeen(UIRect price) => !UntilTouched.IsAllHidden
        && Pointer.InterfaceAt(PlaceOf(price))?.GetComponentInParent<UIButton>() == button;

    static Vector2 PlaceOf(UIRect price) => Canvas.ToScreen(price.TransformPoint(price.Rect.Center));
}
