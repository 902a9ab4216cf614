namespace Orvane.UI;

// Whom a tap means: this button, or what lay there a moment ago, be it another one or the board. What is refused is soon heard
// again, whatever was tapped meanwhile.
public partial class UIButton
{
    /// Until a player sees that another button lies under his finger.
    const float TimeToNotice = 0.6f;

    /// So long after a click, and so near to it, the finger is still there and hasn't come for something else.
    const float TimeToStay = 4, SamePlace = 100;

    /// Who has just played on the board may go on there, and a screen that comes by itself takes him by surprise.
    const float TimeToPlayOn = 2, TimeOfSurprise = 0.6f;

    /// What has come may still have to grow, or wait for its screen.
    const float TimeToGetReady = 0.8f;

    /// The player waits for it: as soon as he can see it, a tap on it is meant for it.
    [Designer] bool isAwaited;

    /// On any button: when it was, where, and when that button has gone since.
    [PerGame] static double lastClickOfAll;
    [PerGame] static Vector2 lastPlace;
    [PerGame] static double? lastGoneAt;

    double appearedAt, lastClick = double.NegativeInfinity;

    static double Now => Runtime.Current.Clock.UnscaledNow;
    bool WasClickedLast => lastClick == lastClickOfAll;

    /// Its screen may have waited for pictures.
    double SeenSince => System.Math.Max(appearedAt, ScreenSeenSince);
    double ScreenSeenSince => SceneObject.GetComponentInParent<UIScreen>()?.SeenSince ?? 0;

    /// Nobody has seen yet what has been there since then. The board asks, too.
    public static bool IsTooSoonFor(double seenSince) => Now < seenSince + TimeToNotice;

    /// The finger is where it has clicked, and hasn't come for something else.
    public static bool IsFingerStillAt(Vector2 place) =>
        Now <= lastClickOfAll + TimeToStay && Vector2.Distance(place, lastPlace) <= SamePlace;

    /// The finger was on the board before this button had come, and nowhere else since.
    bool IsMeantForBoard
    {
        get
        {
            var (touched, seen) = (Pointer.LastOnBoard, SeenSince);
            if (touched < lastClickOfAll || touched >= seen) return false;
            var isSurprise = ScreenSeenSince > 0 && seen < touched + TimeToPlayOn;
            return Now < touched + TimeToNotice || isSurprise && Now < seen + TimeOfSurprise;
        }
    }

    /// It has come a moment ago, and nobody has used it yet.
    bool IsOnItsWay => Now < SeenSince + TimeToGetReady && lastClick < appearedAt;

    bool IsMeantForAnother(PointerEvent pointer)
    {
        if (isAwaited) return false;
        if (IsMeantForBoard) return true;
        if (!IsFingerStillAt(pointer.ScreenPosition)) return false;
        var hasCome = lastClickOfAll > System.Math.Max(lastClick, 0) && appearedAt >= lastClickOfAll;
        var changedAt = hasCome ? SeenSince : WasClickedLast ? null : lastGoneAt;
        return changedAt is { } time && IsTooSoonFor(time);
    }

    void RememberClick(PointerEvent pointer)
    {
        lastClick = lastClickOfAll = Now;
        (lastPlace, lastGoneAt) = (pointer.ScreenPosition, null);
    }
}
