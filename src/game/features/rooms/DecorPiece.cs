namespace Orvane.SceneFlow;

/// A piece of furniture at its place in the room. Until the player has bought it, there is only its shadow; the one he has chosen
/// shows its colours, and the light on it comes and goes.
public class DecorPiece : GameComponent
{
    const float Shadow = 0.3f, TimeToCome = 0.7f;

    static readonly Color dim = new(0.72f, 0.72f, 0.8f);

    [Designer] DecorUnitVariable data;
    Sequence? coming;

    public DecorUnitVariable Data => data;
    public Image Picture => Need<Image>();
    public Action<DecorUnitVariable>? Tapped { get; set; }

    protected override void OnCreated() => Show();

    protected override void OnPointerClick(PointerEvent pointer) => Tapped?.Invoke(data);

    public void Show()
    {
        coming?.Stop();
        Picture.Grey = !data.IsUnlock;
        Picture.Color = Color.White with { A = data.IsUnlock ? 1 : Shadow };
    }

    /// As it would look.
    public void ShowItself()
    {
        Show();
        Tween.PunchScale(Transform, new(0.25f));
        if (data.IsUnlock) return;
        (Picture.Grey, Picture.Color) = (false, Color.White);
        coming = Sequence.Create(cycles: -1)
            .Chain(Tween.Color(Picture, dim, new(TimeToCome) { Ease = Ease.InOutSine }))
            .Chain(Tween.Color(Picture, Color.White, new(TimeToCome) { Ease = Ease.InOutSine }));
    }

    /// It drops into its place.
    public void Arrive()
    {
        Show();
        Transform.LocalScale = new(1, 0, 1);
        Tween.Scale(Transform, 1, new(0.5f) { Ease = Ease.OutBack });
    }
}
