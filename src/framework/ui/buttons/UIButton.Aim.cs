namespace Orvane.UI;

// Whom a tap means: this button, or another one that lay there a moment ago. What is refused is soon heard again, whatever
// was tapped meanwhile.
public partial class UIButton
{
    /// Until a player sees that another button lies under his finger.
    const float TimeToNotice = 0.6f;

    /// So long after a click, and so near to it, the finger is still there and hasn't come for something else.
    const float TimeToStay = 4, SamePlace = 100;

    /// On any button: when it was, where, and when that button has gone since.
    [PerGame] static double lastClickOfAll;
    [PerGame] static Vector2 lastPlace;
    [PerGame] static double? lastGoneAt;

    double appearedAt, lastClick = double.NegativeInfinity;

    static double Now => Runtime.Current.Clock.UnscaledNow;
    bool WasClickedLast => lastClick == lastClickOfAll;

    /// Its screen may have waited for pictures.
    double SeenSince => System.Math.Max(appearedAt, SceneObject.GetComponentInParent<UIScreen>()?.SeenSince ?? 0);

    bool IsMeantForAnother(PointerEvent pointer)
    {
        if (Now > lastClickOfAll + TimeToStay || Vector2.Distance(pointer.ScreenPosition, lastPlace) > SamePlace) return false;
        var hasCome = lastClickOfAll > System.Math.Max(lastClick, 0) && appearedAt >= lastClickOfAll;
        var changedAt = hasCome ? SeenSince : WasClickedLast ? null : lastGoneAt;
        return Now < changedAt + TimeToNotice;
    }

    void RememberClick(PointerEvent pointer)
    {
        lastClick = lastClickOfAll = Now;
        (lastPlace, lastGoneAt) = (pointer.ScreenPosition, null);
    }
}
