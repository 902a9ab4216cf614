namespace Orvane.SceneFlow;

/// A piece of furniture at its place in the room. Until the player has bought it, there is only its shadow, which a tap shows in
/// colour.
public class DecorPiece : GameComponent
{
    const float Shadow = 0.3f, AlphaToBeSeen = 0.85f, TimeToBeSeen = 2;

    [Designer] DecorUnitVariable data;

    public DecorUnitVariable Data => data;
    public Image Picture => Need<Image>();
    public Action<DecorUnitVariable>? Tapped { get; set; }

    protected override void OnCreated() => Show();

    protected override void OnPointerClick(PointerEvent pointer) => Tapped?.Invoke(data);

    public void Show()
    {
        Picture.Grey = !data.IsUnlock;
        Picture.Alpha = data.IsUnlock ? 1 : Shadow;
    }

    /// For a moment, as it would look.
    public void ShowItself()
    {
        (Picture.Grey, Picture.Alpha) = (false, AlphaToBeSeen);
        Tween.PunchScale(Transform, new(0.25f));
        After(TimeToBeSeen, Show);
    }

    /// It drops into its place.
    public void Arrive()
    {
        Show();
        Transform.LocalScale = new(1, 0, 1);
        Tween.Scale(Transform, 1, new(0.5f) { Ease = Ease.OutBack });
    }
}
