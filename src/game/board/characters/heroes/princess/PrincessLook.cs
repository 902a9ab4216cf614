/*
 * Switches the princess from her tied poses to her free ones, and dresses her in one of two skins.
 * Princess calls PLayRescued when the king touches her while she is rooted; it shows the rescue
 * and exchanges the poses that CharacterState plays from then on. The outfit class works apart
 * from this and touches only the skin.
 */
namespace Lavafall;

/// The princess looks different once she is free. What is left out stays as it was.
public sealed class PrincessState : CharacterState
{
    [Designer] CharacterStateVariable rescueState = new();
    [Designer] CharacterStateVariable stateIdleNoRoot = new();
    [Designer] CharacterStateVariable stateWinNoRoot = new();
    [Designer] CharacterStateVariable stateLoseNoRoot = new();
    [Designer] CharacterStateVariable stateMoveNoRoot = new();
    [Designer] CharacterStateVariable stateAttackNoRoot = new();
    [Designer] CharacterStateVariable stateDieBombSwapNoRoot = new();
    [Designer] CharacterStateVariable stateDieBombNoRoot = new();
    [Designer] CharacterStateVariable stateDieRockNoRoot = new();
    [Designer] CharacterStateVariable stateDieFromAttackNoRoot = new();
    [Designer] CharacterStateVariable stateFreezeNoRoot = new();

    public void PLayRescued()
    {
        Show(rescueState, true);
        // Goes by ref because the inherited field itself has to change: whatever plays stateIdle
        // later then gets the free pose. Nothing here changes it back.
        Change(ref stateIdle, stateIdleNoRoot);
        Change(ref stateWin, stateWinNoRoot);
        Change(ref stateLose, stateLoseNoRoot);
        Change(ref stateMove, stateMoveNoRoot);
        Change(ref stateAttack, stateAttackNoRoot);
        Change(ref stateDieBombSwap, stateDieBombSwapNoRoot);
        Change(ref stateDieBomb, stateDieBombNoRoot);
        Change(ref stateDieRock, stateDieRockNoRoot);
        Change(ref stateDieFromAttack, stateDieFromAttackNoRoot);
        Change(ref stateFreeze, stateFreezeNoRoot);
    }
}

/// The two dresses of the princess.
public sealed class PrincessOutfitModifier : GameComponent
{
    [Designer] SkeletalAnimation skeletonAnimation;
    [Designer] string baseSkin;
    [Designer] string changeSkin;

    public void SetDefaultSkin() => skeletonAnimation.ChangeSkin(baseSkin);
    public void SetChangeSkin() => skeletonAnimation.ChangeSkin(changeSkin);

    /// <summary>
    /// Runs at the start, so a skin chosen before that is replaced by the base one.
    /// </summary>
    protected override void OnStarted() => SetDefaultSkin();
}
