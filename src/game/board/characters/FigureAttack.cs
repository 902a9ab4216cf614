namespace Lavafall;

/// Looks both ways for somebody to attack, turns his figure to the nearer one, and strikes when that one is near enough.
public abstract class FigureAttack : GameComponent
{
    /// A target may have stepped back this much when the blow lands.
    const float Leeway = 0.5f;

    /// Longer than 0, he lifts his weapon first.
    [Designer] float delayAttackHit;
    /// From the start of a blow until it lands.
    [Designer] protected float delayTimeUntilAttackHit = 0.7f;
    [Designer] protected float attackRange = 2;

    Tween preparation;

    public bool IsPreparing => preparation.IsAlive;

    protected abstract Figure? Owner { get; }
    protected virtual float Range => attackRange;
    protected virtual bool IsArmed => true;
    protected CheckVisionComponent? Vision { get; private set; }

    public bool IsTargetInRangeAttack(IObjectChecker target) => Math.Abs(WayTo(target)) <= Range + Leeway;

    protected override void OnCreated() => Vision = GetComponent<CheckVisionComponent>();

    protected override void Tick()
    {
        if (IsArmed && Owner is { IsTeleporting: false, State: ECharacterState.MOVE or ECharacterState.IDLE }
            && Vision?.CheckNearest() is { } target) CheckForAttack(target);
    }

    protected virtual void CheckForAttack(IObjectChecker target)
    {
        var way = WayTo(target);
        Owner!.Face(way > 0);
        if (Math.Abs(way) >= Range) ComeNearer(way);
        else if (delayAttackHit <= 0) Strike(target);
        else Lift(target);
    }

    protected virtual void ComeNearer(float way) { }
    protected abstract void Prepare();
    protected abstract void Strike(IObjectChecker target);

    void Lift(IObjectChecker target)
    {
        Prepare();
        preparation = Tween.Delay(delayAttackHit, () =>
        {
            if (!Owner!.IsDead) Strike(target);
        }, this);
    }

    float WayTo(IObjectChecker target) => target.Position.X - Transform.Position.X;
}
