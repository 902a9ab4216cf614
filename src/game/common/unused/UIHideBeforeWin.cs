namespace Orvane.SceneFlow;

/// Moves a part of the screen aside when a channel says so: the stage is free for the victory.
public class UIHideBeforeWin : GameComponent
{
    [Designer] UIRect target;
    [Designer] EFourDirection direction;
    [Designer] float duration = 0.5f;

    /// How far out, from the anchors.
    [Designer] float value;
    [Designer] ScriptableEventNoParam hideEvent;

    protected override void OnEnabled() => Listen(hideEvent, Hide);

    void Hide() => target.MoveAlong(direction, direction.Way() * value, duration);
}
