/*
 * Turns the two level events and calls from outside into the dog's animations, and keeps in state
 * what he is doing, so that a repeated run or outcome doesn't start its animation anew.
 */
namespace Lavafall;

/// The hero's dog. He runs and rests with him, and shows how the level has ended.
public sealed class PetCharacter : GameComponent
{
    [Designer] ScriptableEventNoParam winLevelEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;

    CharacterAnimation characterAnimation;
    ECharacterState state;

    public bool IsRight { get; private set; }

    public void Win()
    {
        if (!Ends(ECharacterState.WIN)) return;
        characterAnimation.PlayWin(0);
    }

    public void Lose()
    {
        if (!Ends(ECharacterState.LOSE)) return;
        characterAnimation.PlayLose();
    }

    public void Run()
    {
        // Can be called again and again: a run that is going on isn't restarted.
        if (state == ECharacterState.MOVE) return;
        state = ECharacterState.MOVE;
        characterAnimation.PlayRun();
    }

    public void Idle()
    {
        state = ECharacterState.IDLE;
        characterAnimation.PlayIdle();
    }

    public void Flip()
    {
        IsRight = !IsRight;
        // Mirrors him: a width of 0.8 becomes -0.8, in step with IsRight, which OnCreated reads
        // from that sign.
        Transform.LocalScale *= new Vector3(-1, 1, 1);
    }

    protected override void OnCreated()
    {
        characterAnimation = Need<CharacterAnimation>();
        IsRight = Transform.LocalScale.X > 0;
    }

    protected override void OnEnabled()
    {
        Listen(winLevelEvent, Win);
        Listen(loseLevelEvent, Lose);
    }

    /// The first outcome counts.
    bool Ends(ECharacterState outcome)
    {
        if (state is ECharacterState.WIN or ECharacterState.LOSE) return false;
        state = outcome;
        return true;
    }
}
