namespace Lavafall;

/// A character who is the hero of his level: it is lost with him, and he rejoices or despairs with it.
public abstract class HeroCharacter : Character, IWalkingHero
{
    [Designer] Round round;
    [Designer] CharacterRuntimeSetSO? characterSO;
    [Designer] private protected PlayerRuntimeSetSO playerRuntime;

    bool isWalkingOff;

    protected virtual bool IsLostWithHim => true;

    public virtual void Slide() => Run();
    public virtual void Rest() => Idle(true);
    public virtual void Leave() => Idle(true);
    public virtual void StopSeeking() { }

    /// After his win he may walk off, and stays a winner.
    void IWalkingHero.Run()
    {
        if (State != ECharacterState.WIN) Run();
        else if (!isWalkingOff)
        {
            isWalkingOff = true;
            CharacterState.PlayMove();
        }
    }

    /// Once the win is certain, nothing can take it back.
    protected override bool CanDieOf(ECharacterDieReason typeDie) => !round.IsWonForGood && base.CanDieOf(typeDie);

    protected override void OnEnabled()
    {
        if (IsLostWithHim) playerRuntime.Hero = Center;
        characterSO.Alive()?.Add(this);
        Listen(round.Won, OnWinEvent);
        Listen(round.Lost, OnLoseEvent);
    }

    protected override void OnDisabled() => characterSO.Alive()?.Remove(this);
    protected override void OnDestroyed() => playerRuntime.Forget(Center);

    protected virtual void OnWinEvent() => Win();

    protected virtual void OnLoseEvent() => Die(ECharacterDieReason.Normal);

    protected override void AfterLose()
    {
        base.AfterLose();
        if (IsLostWithHim) TellLoss(round);
    }
}

/// The hero of a board of pins. Enemies see him.
public abstract class BoardHero : HeroCharacter, IObjectChecker
{
    /// A blow throws him back.
    public void AddFallForce(float force) => Need<RigidBody>().Velocity = new(IsRight ? -force : force, 0);

    /// Nothing touches him any more, from this moment on.
    protected override void AfterLose()
    {
        base.AfterLose();
        Parts.SetLayer("Die");
    }
}
