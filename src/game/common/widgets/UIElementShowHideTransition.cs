namespace Orvane.SceneFlow;

/// Slides a part of the gameplay screen out over the nearer edge and in again, as two channels ask for it.
/// It keeps listening while it is hidden, and so while it is switched off.
public class UIElementShowHideTransition : GameComponent
{
    /// Layouts have found their places by then.
    const float SettleSeconds = 0.1f;

    /// Of the canvas and the element together: far enough to be out of sight.
    const float Distance = 0.7f;

    [Designer] ScriptableEventNoParam showEvent, hideEvent;
    [Designer] Vector2Variable canvasSize;
    [Designer] SlideOrientation slideOrientation;
    [Designer] float duration = 0.5f;
    [Designer] bool isHideFromStart;

    /// The UIPreventSlideTransition beside it may keep it hidden.
    [Designer] bool isCustomPreventShowing;

    Tween settling, slide;
    Vector2? shownAt;
    Vector2 hiddenAt;

    public enum EVisibilityState { Show = 0, Hide = 1 }

    public EVisibilityState VisibilityState { get; private set; }

    protected override void OnCreated()
    {
        Listen(showEvent, Show);
        Listen(hideEvent, Hide);
        if (isHideFromStart) VisibilityState = EVisibilityState.Hide;
        settling = Tween.Delay(SettleSeconds, Settle, this);
    }

    public void Show()
    {
        if (VisibilityState == EVisibilityState.Show) return;
        VisibilityState = EVisibilityState.Show;
        if (isCustomPreventShowing && GetComponent<UIPreventSlideTransition>()?.isPrevent() == true) return;
        FindPlaces();
        SceneObject.SetActive(true);
        Slide(hiddenAt, shownAt!.Value);
    }

    public void Hide()
    {
        if (VisibilityState == EVisibilityState.Hide) return;
        VisibilityState = EVisibilityState.Hide;
        FindPlaces();
        Slide(shownAt!.Value, hiddenAt).OnComplete(() => SceneObject.SetActive(false));
    }

    void Settle()
    {
        FindPlaces();
        if (VisibilityState == EVisibilityState.Show) return;
        UIUtil.SetLocalPosition(this, hiddenAt);
        SceneObject.SetActive(false);
    }

    /// A channel may be raised before everything has settled.
    void FindPlaces()
    {
        if (shownAt != null) return;
        var place = Transform.LocalPosition.XY();
        var way = (canvasSize.Value + ((UIRect)Transform).SizeDelta) * Distance;
        shownAt = place;
        hiddenAt = slideOrientation == SlideOrientation.Horizontal
            ? place with { X = Transform.Position.X <= 0 ? -way.X : way.X }
            : place with { Y = place.Y <= 0 ? -way.Y : way.Y };
    }

    Tween Slide(Vector2 from, Vector2 to)
    {
        settling.Stop();
        slide.Stop();
        UIUtil.SetLocalPosition(this, from);
        return slide = Tween.LocalPosition(Transform, new(to, 0), duration);
    }
}

public enum SlideOrientation { Horizontal = 0, Vertical = 1 }
