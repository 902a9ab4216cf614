namespace Orvane.SceneFlow;

/// Lets its element come in from one side with a popup, and leave with it. Templates bind the three operations.
public class UIMoveOnPopup : GameComponent
{
    [Designer] EFourDirection direction;
    [Designer] float duration = 0.5f;
    [Designer] float value;

    Vector2 place, startPlace;

    UIRect Target => (UIRect)Transform;

    protected override void OnCreated() => place = Target.AnchoredPosition;

    public void SetStartPosition() => Target.AnchoredPosition = startPlace = place + direction.Way() * value;
    public void Show() => Tween.AnchoredPosition(Target, place, duration);
    public void Hide() => Target.MoveAlong(direction, startPlace, duration);
}
