namespace Lavafall;

// What a character does, and what he refuses while he does something else.
public partial class Character
{
    public void Idle(bool isPlaySoundIdle)
    {
        if (Begins(ECharacterState.IDLE)) CharacterState.PlayIdle(isPlaySoundIdle);
    }

    public void Run()
    {
        if (!IsOver && Begins(ECharacterState.MOVE)) CharacterState.PlayMove();
    }

    public void PrepareAttack()
    {
        if (Begins(ECharacterState.PREPARE_ATTACK)) CharacterState.PlayIdle(false);
    }

    public virtual void Attack(SceneObject target) => AttackGate();

    /// Only shows the blow. Whoever sends him strikes the gate.
    public void AttackGate()
    {
        if (Begins(ECharacterState.ATTACK)) CharacterState.PlayAttack(IdleAfterAttack);
    }

    public virtual void IdleAfterAttack() => Idle(false);

    public void Win()
    {
        if (IsOver) return;
        if (State != ECharacterState.ATTACK) CharacterState.PlayWin();
        State = ECharacterState.WIN;
    }

    /// The rope that held him is cut.
    public void Falldown() => CharacterState.PlayFalldown();

    protected override void StopSteps() => CharacterState.StopAudioMove();
}
