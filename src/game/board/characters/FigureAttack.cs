namespace Lavafall;

/// Looks both ways for somebody to attack, turns his figure to the nearer one, and strikes when that one is near enough.
public abstract class FigureAttack : GameComponent
{
    /// A target may have stepped back this much when the blow lands.
    internal const float Leeway = 0.5f;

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

    public bool IsTargetInRangeAttack(IObjectChecker target) => DistanceTo(target) <= Range + Leeway;

    protected override void OnCreated() => Vision = GetComponent<CheckVisionComponent>();

    protected override void Tick()
    {
        if (IsArmed && Owner is { IsTeleporting: false, State: ECharacterState.MOVE or ECharacterState.IDLE }
            && Vision?.CheckNearest() is { } target) CheckForAttack(target);
    }

    protected virtual void CheckForAttack(IObjectChecker target)
    {
        Owner!.Face(target);
        if (DistanceTo(target) >= Range) ComeNearer();
        else if (delayAttackHit <= 0) Strike(target);
        else
        {
            Prepare();
            preparation = Owner.AfterUnlessDead(delayAttackHit, () => Strike(target));
        }
    }

    protected virtual void ComeNearer() { }
    protected abstract void Prepare();
    protected abstract void Strike(IObjectChecker target);

    float DistanceTo(IObjectChecker target) => Math.Abs(target.Position.X - Transform.Position.X);
}
