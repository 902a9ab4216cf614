namespace Lavafall;

/// An item that must survive: the level is lost with it, as a rule.
public class Target : Ball, IPinMap, IObjectChecker
{
    const int DeadlyDrops = 3;
    const float Moment = 1;

    /// A glow around the item.
    [Designer] SceneObject? highlightFx;
    [Designer] protected LossChannel loseLevelEvent;
    [Designer] bool losesLevel = true;
    /// Tells what has been lost, where a thing's look is no single sprite.
    [Designer] Sprite? picture;

    readonly Splashes splashes = new();
    Tween dimming;

    internal Sprite? Picture => picture;

    public virtual SceneObject CheckedObject => SceneObject;
    public virtual Vector3 Position => Transform.Position;
    public virtual Vector3 CenterPosition => Transform.Position;

    /// A target can always be seen.
    public virtual bool IsCompleted
    {
        get => false;
        set => throw new NotSupportedException($"{Name} is a target; it is completed by BallComplete.");
    }

    /// Of lava on an item: any is, but a goal bears splashes.
    internal static bool IsTooMuch(Touch touch) => touch.One is LavaCollision drop
        ? IsTooMuch(touch.Other, drop) : IsTooMuch(touch.One.SceneObject, touch.Other.GetComponent<LavaCollision>());

    static bool IsTooMuch(SceneObject item, LavaCollision? drop) =>
        drop == null || item.GetComponent<Target>()?.splashes.Bear(drop, DeadlyDrops, Moment) != true;

    public override void BallOutSide()
    {
        base.BallOutSide();
        if (losesLevel && Type != EBallType.PowerDownPotion && !IsComplete && IsOutBound) TellLoss();
    }

    public override void BallComplete()
    {
        base.BallComplete();
        if (highlightFx != null) dimming = Tween.Scale(highlightFx.Transform, 0, 0.5f);
    }

    protected virtual void TellLoss() => loseLevelEvent.Raise(ELossReason.Treasure, SceneObject);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        dimming.Stop();
    }
}
