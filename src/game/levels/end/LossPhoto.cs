namespace Orvane.SceneFlow;

/// Takes a photo of what has decided a lost level, for the popup that tells why.
public sealed class LossPhoto : GameComponent
{
    /// From the loss: by then the blow is felt.
    [Designer] float delay = 0.15f;
    [Designer] Vector2 size = new(4.6f, 4.16f);
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] Round round;
    [Designer] PlayerRuntimeSetSO playerRuntime;

    protected override void OnEnabled() => Listen(loseLevelEvent, () => After(delay, Take));

    void Take() => BoardPhoto.Take(Rect.Around(round.Loss.Cause is { } cause ? MiddleOf(cause) : Hero, size));

    /// A blow throws figures into the air, while their place stays on the floor.
    static Vector2 MiddleOf(SceneObject thing) =>
        (thing.GetComponentInParent<CharacterParts>()?.SceneObject ?? thing).GetComponentInChildren<SkeletalAnimation>()?.Bounds.Center
            ?? thing.Transform.Position2D;

    Vector2 Hero => playerRuntime.KingCharacter.Alive()?.Center.Position2D ?? playerRuntime.Hero.Alive()?.Position2D ?? default;
}
