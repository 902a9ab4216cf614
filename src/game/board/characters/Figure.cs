namespace Lavafall;

/// Somebody on a board who stands, walks and can die: the root of the king, the human heroes and every character. He faces one
/// side, does one thing at a time, and dies for good: whoever wants to turn him, move him or change what he shows asks him, and
/// the dead refuse.
public abstract class Figure : GameComponent, IBomber
{
    const float KnockBackSpeed = 10;

    /// For scripts that lead him, and for what goes with him.
    internal event Action? HasDied;

    ECharacterState state;
    ELossReason? told;
    RigidBody? body;
    bool isShowingDeath;

    /// What he does.
    public ECharacterState State
    {
        get => state;
        set
        {
            if (!IsDead) state = value;
        }
    }

    /// Also a winner who has died since.
    public bool IsDead => state == ECharacterState.LOSE || Death != null;
    public bool IsOver => IsDead || state == ECharacterState.WIN;

    /// He faces right.
    public bool IsRight { get; set; } = true;

    /// Nothing kills him while he has superpower, or only its like.
    public bool IsSuperman { get; protected set; }
    public bool IsTeleporting { get; set; }
    public abstract Transform Center { get; }
    public virtual SceneObject GameObj => SceneObject;

    /// The gravest that has reached him so far.
    protected ECharacterDieReason? Death { get; private set; }

    /// Why the level is lost, if it is lost with him.
    protected ELossReason Loss { get; private set; }

    /// Somebody else tells that the level is lost.
    protected bool IsSilent { get; private set; }

    RigidBody Body => body ??= Need<RigidBody>();

    /// Who plays an animation on him asks first: the dead keep the look of their death.
    internal bool MayShow => !IsDead || isShowingDeath;

    internal Vector2 Ahead => IsRight ? Vector2.UnitX : -Vector2.UnitX;

    // What others see of him, if his kind can be seen.
    public virtual SceneObject CheckedObject => SceneObject;
    public virtual Vector3 Position => Transform.Position;
    public virtual Vector3 CenterPosition => Center.Position;
    public virtual bool IsCompleted { get; set; }

    public virtual Vector3 PositionCenter() => Center.Position;

    public virtual void Flip()
    {
        if (!IsDead) Turn();
    }

    /// Turns to the object.
    public void CheckFlipWhenCollision(SceneObject obj) => Face(IsAhead(obj.Transform.Position.X));

    public void Face(bool right)
    {
        if (IsRight != right) Flip();
    }

    /// As a body, which walls and pins stop; to the left when it is negative.
    public void Walk(float speed)
    {
        if (!IsDead) Body.Velocity = Body.Velocity with { X = speed };
    }

    public void Jump(Vector2 force)
    {
        if (!IsDead) Body.AddForce(force);
    }

    public virtual void Explode() => Lose(ECharacterDieReason.Bomb);

    void IBomber.Explode(SceneObject bomb)
    {
        told = Danger.Of(bomb, ECharacterDieReason.Bomb);
        Explode();
        told = null;
    }

    public virtual void Vibrate(Vector3 center, float force) { }
    public virtual void MeetLaser() => Lose(ECharacterDieReason.Laser);

    public virtual void PrepareTeleport(ETypeTeleport eType, float time) => IsTeleporting = true;

    public virtual void FinishTeleport(ETypeTeleport eType, float time, ETypePortalDirection eTypePortalDirection = default) =>
        IsTeleporting = false;

    /// A graver death than the last one counts, but he dies only once.
    public virtual void Lose(ECharacterDieReason typeDie)
    {
        if (!CanDieOf(typeDie)) return;
        var loss = told ?? typeDie.AsLoss();
        typeDie = Counted(typeDie);
        if (typeDie <= Death) return;
        StopSteps();
        var isFirst = state != ECharacterState.LOSE;
        Death = typeDie;
        var wasShowing = isShowingDeath;
        isShowingDeath = true;
        if (isFirst || DiesAgain) ShowDeath(typeDie);
        if (isFirst)
        {
            if (state != ECharacterState.WIN || !StaysWinner) state = ECharacterState.LOSE;
            Loss = loss;
            AfterLose();
        }
        isShowingDeath = wasShowing;
        if (isFirst) HasDied?.Invoke();
    }

    /// `loss` is what the player is told.
    public void Lose(ECharacterDieReason typeDie, ELossReason loss)
    {
        told = loss;
        Lose(typeDie);
        told = null;
    }

    public void Lose(ECharacterDieReason typeDie, SceneObject by) => Lose(typeDie, Danger.Of(by, typeDie));

    /// Somebody else tells that the level is lost.
    public void Die(ECharacterDieReason typeDie)
    {
        IsSilent = true;
        Lose(typeDie);
    }

    /// Who has won already dies, too, but stays a winner.
    protected virtual bool StaysWinner => false;

    /// A graver death is shown, too.
    protected virtual bool DiesAgain => false;

    protected virtual bool CanDieOf(ECharacterDieReason typeDie) => !IsSuperman;

    /// Bombs and lasers burn.
    protected virtual ECharacterDieReason Counted(ECharacterDieReason typeDie) =>
        typeDie is ECharacterDieReason.Bomb or ECharacterDieReason.Laser ? ECharacterDieReason.Fire : typeDie;

    protected abstract void ShowDeath(ECharacterDieReason typeDie);
    protected abstract void StopSteps();
    protected virtual void AfterLose() { }

    /// What belongs to his death, also some time after it.
    internal void ShowDead(Action show)
    {
        var wasShowing = isShowingDeath;
        isShowingDeath = true;
        show();
        isShowingDeath = wasShowing;
    }

    /// False when he does it already, or nothing any more.
    protected bool Begins(ECharacterState next)
    {
        if (IsDead || state == next) return false;
        if (state == ECharacterState.MOVE) StopSteps();
        state = next;
        return true;
    }

    protected void TellLoss(LossChannel level, IntVariable kind)
    {
        kind.Value = (int)Death!;
        if (!IsSilent) level.Raise(Loss, Center.SceneObject);
    }

    /// Unless he dies before.
    internal void AfterUnlessDead(float seconds, Action then) => Tween.Delay(seconds, () =>
    {
        if (!IsDead) then();
    }, this);

    /// Also the dead, when it is part of their death.
    protected void Turn()
    {
        IsRight = !IsRight;
        Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    /// By now a mirrored level, or a passage, may have turned him round.
    protected void FindSide() => IsRight = Transform.LocalScale.X > 0;

    protected bool IsAhead(float x) => x >= Transform.Position.X;

    /// Against his facing: to where, and in how many seconds.
    protected (float X, float Seconds) FlyBack(float distance)
    {
        var (x, seconds) = (Transform.Position.X - Transform.LocalScale.X * distance, distance / KnockBackSpeed);
        Tween.PositionX(Transform, x, seconds);
        return (x, seconds);
    }
}
