namespace Lavafall;

/// A ball that becomes something else when it touches another kind, once. Each of the two follows its own rules. What burns
/// spreads: near lava its first rule comes true as well.
public sealed class Liquider : GameComponent
{
    [Designer] List<LiquidCollision> liquidCollisons = [];
    [Designer] CollisionComponent collision;
    /// So long after it has touched lava; 0 for what doesn't burn.
    [Designer] float secondsToCatchFire;

    bool isChange;

    public Ball? Ball { get; private set; }

    protected override void OnCreated()
    {
        Ball = SceneObject.GetComponentInParent<Ball>();
        collision.actionTriggerEnter += Meet;
    }

    void Meet(SceneObject thing)
    {
        if (isChange || Ball.Alive() == null) return;
        if (secondsToCatchFire > 0 && thing.GetComponent<LavaCollision>() is not null)
        {
            After(secondsToCatchFire, () => { if (!isChange) Become(liquidCollisons[0], Ball!.Transform.Position); });
            return;
        }
        if (thing.GetComponentInParent<Liquider>() is not { isChange: false, Ball: { } met } other || met == Ball) return;
        // Both at once: who is gone is told of no touch any more.
        Answer(met);
        other.Answer(Ball!);
    }

    void Answer(Ball other)
    {
        var met = liquidCollisons.Find(rule => Array.IndexOf(rule.typeBallTargets, other.Type) >= 0);
        if (met != null) Become(met, other.Transform.Position);
    }

    void Become(LiquidCollision rule, Vector3 touched)
    {
        isChange = true;
        var place = Ball!.Transform.Position;
        if (rule.fx.Alive() is { } fx)
        {
            var shown = fx.Copy(Ball.Transform.Parent);
            shown.Transform.Position = (place + touched) / 2;
            shown.ShowShortly();
        }
        if (!rule.isNotDestroy)
        {
            if (!rule.isMelt) Ball.BallOutSide();
            Ball.SceneObject.SetActive(false);
        }
        if (rule.obj.Alive() is { } left) left.Copy(Ball.Transform.Parent).Transform.Position = place;
    }
}

/// What comes of a touch with balls of these kinds.
public sealed class LiquidCollision
{
    [Designer] internal EBallType[] typeBallTargets = [];
    /// Left behind.
    [Designer] internal SceneObject? obj;
    [Designer] internal SceneObject? fx;
    [Designer] internal bool isNotDestroy = true;
    /// It is gone, but not lost.
    [Designer] internal bool isMelt;
}
