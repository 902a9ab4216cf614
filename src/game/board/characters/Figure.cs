namespace Lavafall;

/// Somebody on a board who stands, walks and can die: the root of the king, the human heroes and every character. He faces one
/// side, does one thing at a time, and dies for good: whoever wants to turn him, move him or change what he shows asks him, and
/// the dead refuse.
public abstract partial class Figure : GameComponent
{
    ECharacterState state;
    RigidBody? body;
    Tween way;

    /// What he does. His steps are heard as long as he walks.
    public ECharacterState State
    {
        get => state;
        set
        {
            if (IsDead || value == state) return;
            if (state == ECharacterState.MOVE) StopSteps();
            state = value;
        }
    }

    /// The level is over for him.
    public bool IsOver => IsDead || state == ECharacterState.WIN;

    /// He faces right.
    public bool IsRight { get; set; } = true;

    public bool IsTeleporting { get; set; }
    public abstract Transform Center { get; }

    RigidBody Body => body ??= Need<RigidBody>();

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

    internal float DistanceTo(IObjectChecker target) => Math.Abs(target.Position.X - Transform.Position.X);

    /// It is on his right.
    public bool CheckRight(float x) => x >= Transform.Position.X;

    /// Turns to the object.
    public void CheckFlipWhenCollision(SceneObject obj) => Face(CheckRight(obj.Transform.Position.X));

    internal void Face(IObjectChecker target) => Face(CheckRight(target.Position.X));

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

    /// A script leads him, through whatever is in his way. That ends with him.
    public Tween Go(float x, float seconds, Ease ease = Ease.Linear)
    {
        way.Stop();
        return way = IsDead ? default : Tween.PositionX(Transform, x, (seconds, ease));
    }

    public Tween Go(Vector3 place, float seconds)
    {
        way.Stop();
        return way = IsDead ? default : Tween.Position(Transform, place, (seconds, Ease.Linear));
    }

    public virtual void PrepareTeleport(ETypeTeleport eType, float time) => IsTeleporting = true;

    public virtual void FinishTeleport(ETypeTeleport eType, float time, ETypePortalDirection eTypePortalDirection = default) =>
        IsTeleporting = false;

    /// False when he does it already, or nothing any more.
    protected bool Begins(ECharacterState next)
    {
        if (IsDead || state == next) return false;
        State = next;
        return true;
    }

    protected abstract void StopSteps();

    /// Also the dead, when it is part of their death.
    protected internal void Turn()
    {
        IsRight = !IsRight;
        Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    /// By now a mirrored level, or a passage, may have turned him round.
    protected void FindSide() => IsRight = Transform.LocalScale.X > 0;
}
