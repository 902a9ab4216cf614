namespace Lavafall;

// How a figure dies. It is settled whether this kills him; he shows it; and he tells. From then on nobody moves or dresses him.
public abstract partial class Figure : IBomber
{
    const float KnockBackSpeed = 10;

    /// A blow or a shot from the side sends him so fast to the other one; what comes from above doesn't.
    const float Recoil = 4.5f, FromTheSide = 0.3f, OverHead = 2;

    bool isShowingDeath;

    /// Once, when all others know. For scripts that lead him, and for what goes with him.
    internal event Action? HasDied;

    /// Also a winner who has died since.
    public bool IsDead => Death != null;
    public virtual SceneObject GameObj => SceneObject;

    /// The level is lost for him, but he stands there unhurt.
    internal bool OnlyMourns => Death == ECharacterDieReason.Normal;

    internal float TimeOfDeath { get; private set; }

    /// He has died, and his fall isn't over yet. Whoever lies flat under something has stopped, and won't fall.
    internal bool IsGoingDown => IsDead
        && SceneObject.GetComponentInChildren<SkeletalAnimation>() is { TimeScale: > 0, AnimationState: { } state } && state.Current(0) is { Clip: { } clip } now
        && Array.Exists(clip.Cues, cue => cue.Name == "thud" && cue.Time > now.Time);

    /// The gravest that has reached him.
    protected ECharacterDieReason? Death { get; private set; }

    /// Why the level is lost with him. Nothing when somebody else tells that.
    protected ELossReason? Loss { get; private set; }
    internal SceneObject? Killer { get; private set; }

    /// Who plays an animation on him asks first: the dead keep the look of their death.
    internal bool MayShow => !IsDead || isShowingDeath;

    public void Lose(ECharacterDieReason typeDie) => Lose(typeDie, null);

    /// `by` is who or what has killed him.
    public void Lose(ECharacterDieReason typeDie, SceneObject? by) => Suffer(typeDie, Danger.Of(by, typeDie), by);

    /// `loss` is what the player is told.
    public void Lose(ECharacterDieReason typeDie, ELossReason loss, SceneObject? by = null) => Suffer(typeDie, loss, by);

    /// Somebody else tells that the level is lost.
    public void Die(ECharacterDieReason typeDie) => Suffer(typeDie, null, null);

    public void Explode() => Explode(SceneObject);
    public virtual void Explode(SceneObject bomb) => Lose(ECharacterDieReason.Bomb, bomb);
    public virtual void Vibrate(Vector3 center, float force) { }
    public virtual void MeetLaser(SceneObject laser) => Lose(ECharacterDieReason.Laser, laser);

    void Suffer(ECharacterDieReason typeDie, ELossReason? loss, SceneObject? by)
    {
        if (!CanDieOf(typeDie)) return;
        if (typeDie is ECharacterDieReason.Bomb or ECharacterDieReason.Laser) typeDie = ECharacterDieReason.Fire;
        if (typeDie <= Death) return;
        var isFirst = !IsDead;
        if (isFirst)
        {
            End();
            TimeOfDeath = Time.Now;
            (Loss, Killer) = (loss, by);
            if (typeDie is ECharacterDieReason.Kill or ECharacterDieReason.Stun) FallBack();
            if (by.Alive()?.GetComponent<LavaCollision>() != null) Plunge.Show(Transform.Position2D);
        }
        Death = typeDie;
        if (isFirst || ShowsGraverDeath) Show(typeDie);
        if (isFirst) Tell();
    }

    /// Whatever he was about.
    void End()
    {
        if (state == ECharacterState.MOVE) Walk(0);
        way.Stop();
        if (state != ECharacterState.WIN || !StaysWinner) State = ECharacterState.LOSE;
    }

    void FallBack()
    {
        // Whom a lift throws against spikes doesn't fly on through them.
        Body.Velocity = Body.Velocity with { Y = MathF.Min(Body.Velocity.Y, 0) };
        if (Killer.Alive() is not { } killer || Crushing.Flattens(this)) return;
        killer.GetComponentInParent<HangingLoad>()?.Strike(Center.Position.XY());
        var way = Transform.Position2D - killer.Transform.Position2D;
        if (MathF.Abs(way.X) > FromTheSide && way.Y > -OverHead) Body.Velocity = Body.Velocity with { X = MathF.Sign(way.X) * Recoil };
    }

    void Show(ECharacterDieReason death) => ShowDead(() => ShowDeath(death));

    void Tell()
    {
        AfterLose();
        HasDied?.Invoke();
    }

    protected virtual bool CanDieOf(ECharacterDieReason typeDie) => !IsSuperman;

    /// Who has won already dies, too, but stays a winner.
    protected virtual bool StaysWinner => false;

    protected virtual bool ShowsGraverDeath => state == ECharacterState.WIN;
    protected abstract void ShowDeath(ECharacterDieReason typeDie);

    /// He lies there. Who cares for it hears of it now.
    protected virtual void AfterLose() { }

    /// Some time after his death, but a part of it.
    internal void ShowDead(Action show)
    {
        isShowingDeath = true;
        show();
        isShowingDeath = false;
    }

    /// For a hero: his level is lost with him.
    protected void TellLoss(Round round) => round.LoseWith(Center.SceneObject, Death!.Value, Loss, Killer);

    /// Unless he dies before.
    internal Tween AfterUnlessDead(float seconds, Action then) => Tween.Delay(seconds, () =>
    {
        if (!IsDead) then();
    }, this);

    /// Against his facing: to where, and in how many seconds.
    protected (float X, float Seconds) FlyBack(float distance)
    {
        var (x, seconds) = (Transform.Position.X - Transform.LocalScale.X * distance, distance / KnockBackSpeed);
        Tween.PositionX(Transform, x, seconds);
        return (x, seconds);
    }
}
