namespace Orvane.SceneFlow;

/// Brings a part of the screen back to where it stood at the start.
public class UIShowAfterWin : GameComponent
{
    [Designer] UIRect target;
    [Designer] EFourDirection direction;
    [Designer] float duration = 0.5f;
    [Designer] ScriptableEventNoParam showEvent;

    Vector2 place;

    protected override void OnStarted() => place = target.AnchoredPosition;
    protected override void OnEnabled() => Listen(showEvent, Show);

    void Show() => target.MoveAlong(direction, place, duration);
}
