namespace Lavafall;

// What a character does, and what he refuses while he does something else.
public partial class Character
{
    public void Idle(bool isPlaySoundIdle)
    {
        StopAudioMove();
        if (State is ECharacterState.IDLE or ECharacterState.LOSE) return;
        State = ECharacterState.IDLE;
        CharacterState.PlayIdle(isPlaySoundIdle);
    }

    public void Run()
    {
        if (State is ECharacterState.WIN or ECharacterState.LOSE or ECharacterState.MOVE) return;
        State = ECharacterState.MOVE;
        CharacterState.PlayMove();
    }

    public void PrepareAttack()
    {
        StopAudioMove();
        if (State == ECharacterState.PREPARE_ATTACK) return;
        State = ECharacterState.PREPARE_ATTACK;
        CharacterState.PlayIdle(false);
    }

    public virtual void Attack(SceneObject target)
    {
        if (State != ECharacterState.LOSE) ShowAttack();
    }

    /// Only shows the blow. Whoever sends him strikes the gate.
    public void AttackGate() => ShowAttack();
    public virtual void IdleAfterAttack() => Idle(false);

    public void Win()
    {
        StopAudioMove();
        if (State is ECharacterState.WIN or ECharacterState.LOSE) return;
        if (State != ECharacterState.ATTACK) CharacterState.PlayWin();
        State = ECharacterState.WIN;
        AfterWin();
    }

    /// The rope that held him is cut.
    public void Falldown() => CharacterState.PlayFalldown();

    protected virtual void AfterWin() { }

    protected void StopAudioMove()
    {
        if (State == ECharacterState.MOVE) CharacterState.StopAudioMove();
    }

    void ShowAttack()
    {
        StopAudioMove();
        if (State == ECharacterState.ATTACK) return;
        State = ECharacterState.ATTACK;
        CharacterState.PlayAttack(IdleAfterAttack);
    }
}
