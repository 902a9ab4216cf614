namespace Orvane.UI;

/// On a button with a price, be it coins or an ad: nobody pays what he couldn't read. Taps count only when the words have
/// stood there for a moment, unchanged and with nothing over them. Who has bought something looks at that first, and longer:
/// the next thing may have the same price.
public class TimeToRead : GameComponent
{
    const float TimeToNotice = 0.35f, TimeAfterPurchase = 1, PaleUntilThen = 0.45f;

    /// Prices that come so soon after a purchase are read later.
    const float TimeOfPurchase = 2, TimeToNoticeNext = 0.6f;

    [PerGame] static double boughtAt = double.NegativeInfinity;

    /// Whoever looks whether something lies over it walks through all that is shown: a few times a second will do.
    const int FramesBetweenLooks = 6;

    [Designer] Text words;
    string? read;
    float seconds;
    Tween fading;

    protected override void OnCreated() => Need<UIButton>().OnClick.Add(() =>
        (read, seconds, boughtAt) = (null, TimeAfterPurchase, Time.PreciseNow));

    protected override void OnEnabled() =>
        (read, seconds) = (null, Time.PreciseNow < boughtAt + TimeOfPurchase ? TimeToNoticeNext : TimeToNotice);

    protected override void Tick()
    {
        if (words.Value == read && (Time.FrameCount % FramesBetweenLooks > 0 || CanBeSeen(words.Rect))) return;
        read = words.Value;
        Need<UIButton>().Ignore(seconds);
        fading.Stop();
        words.Alpha = PaleUntilThen;
        fading = Tween.Alpha(words, 1, new(seconds) { Ease = Ease.InQuad });
    }

    bool CanBeSeen(UIRect price) => !UntilTouched.IsAllHidden
        && Pointer.InterfaceAt(Canvas.ToScreen(price.TransformPoint(price.Rect.Center)))?.GetComponentInParent<UIButton>()
            == Need<UIButton>();
}
