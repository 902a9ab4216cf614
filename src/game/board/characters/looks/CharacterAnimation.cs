/*
 * Maps each thing a led figure can do to a clip name set in the designer, and hands that name to
 * the inherited PlayAnim with its looping and, for blows and howls, a callback. Idle, run and
 * attack names are swapped in place when he gains or loses superpowers, so the same Play calls
 * then show other clips. OnCreated must have kept the first names before SetAnimNormal can bring
 * them back.
 */
namespace Lavafall;

/// The animations of somebody whom a script leads, one operation for each. Who lives by himself has a CharacterState.
public class CharacterAnimation : FigureLook
{
    [Designer] string animIdle = "";
    [Designer] string animWin = "";
    [Designer] string animLose = "";
    [Designer] string animDieBomb = "";
    [Designer] string animDieStone = "";
    [Designer] bool isLoopAnimDieStone;
    [Designer] string animDieFromAttack = "";
    [Designer] string animDieStabbed = "";
    [Designer] string animDieFromSupermanAttack = "";
    [Designer] string animRun = "";
    [Designer] string animAttack = "";
    [Designer] string animPretendAttack = "";
    [Designer] string animHowl = "howl";
    [Designer] string animIdleSuperman = "";
    [Designer] string animIdleLoseSuperpower = "";
    [Designer] string animRunSuperman = "";
    [Designer] string animAttackSuperman = "";

    /// <summary>
    /// Filled once in OnCreated; no swap writes to them.
    /// </summary>
    string normalIdle, normalRun, normalAttack;

    public string RunAnimation => animRun;
    public string AttackAnimation => animAttack;

    public void PlayIdle() => PlayAnim(animIdle, true);
    public void PlayLose() => PlayAnim(animLose, true);
    public void PlayRun() => PlayAnim(animRun, true);
    public void PlayDieBomb() => PlayAnim(animDieBomb, false);
    public void PlayDieStone() => PlayAnim(animDieStone, isLoopAnimDieStone);
    public void PlayDieStabbed() => PlayAnim(animDieStabbed, false);
    public void PlayDieFromAttack() => PlayAnim(animDieFromAttack, false);
    public void PlayDieFromSupermanAttack() => PlayAnim(animDieFromSupermanAttack, false);
    public void PlayAttack(Action? OnAttackComplete) => PlayAnim(animAttack, false, OnAttackComplete);
    public void PlayPretendAttack(Action? OnAttackComplete) => PlayAnim(animPretendAttack, false, OnAttackComplete);
    public void PlayHowl(Action? OnComplete) => PlayAnim(animHowl, false, OnComplete);

    public void PlayWin(float delayTime)
    {
        if (delayTime == 0) PlayAnim(animWin, true);
        else After(delayTime, () =>
        {
            // Looked up only when the delay ends: a figure that has settled by then keeps what it
            // shows.
            if (!IsSettled) skeleton.AnimationName = animWin;
        });
    }

    /// <summary>
    /// Changes names only: a clip already running goes on until the next Play call.
    /// </summary>
    public void SetAnimSuperman()
    {
        SetAnimIdleSuperman();
        SetAnimRunSuperman();
        SetAnimAttackSuperman();
    }

    public void SetAnimIdleSuperman() => animIdle = animIdleSuperman;
    public void SetAnimRunSuperman() => animRun = animRunSuperman;
    public void SetAnimAttackSuperman() => animAttack = animAttackSuperman;
    /// <summary>
    /// Run and attack keep their superman clips until SetAnimNormal.
    /// </summary>
    public void SetAnimIdleLoseSuperpower() => animIdle = animIdleLoseSuperpower;
    public void SetAnimNormal() => (animIdle, animRun, animAttack) = (normalIdle, normalRun, normalAttack);

    /// <summary>
    /// Measures the clip now in use, so ask again after a swap.
    /// </summary>
    public float GetAttackAnimationDuration() => GetAnimationDuration(animAttack);
    public float GetDieFromAttackAnimationDuration() => GetAnimationDuration(animDieFromAttack);
    public float GetDieBombAnimationDuration() => GetAnimationDuration(animDieBomb);

    protected override void OnCreated() => (normalIdle, normalRun, normalAttack) = (animIdle, animRun, animAttack);
}
