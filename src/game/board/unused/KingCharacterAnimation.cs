/*
 * Plays a king's animations by name on one skeleton, each through PlayAnim. Idle and win can pick
 * at random from a main animation and a list of others. Nothing here repeats the pick: a caller
 * has to read the flags and times from the properties and call again.
 */
namespace Lavafall;

/// Animations of a king who is moved by a scene's own script, without the states of play.
public sealed class KingCharacterAnimation : GameComponent
{
    [Designer] SkeletalAnimation skeleton;
    [Designer] string animIdle = "";
    [Designer] bool isMultiAnimIdle;
    [Designer] List<string> listAnimIdleAdds = [];
    [Designer] float timeRandomAnimIdle = 2.5f;
    [Designer] string animWin = "";
    [Designer] bool isMultiAnimWin;
    [Designer] List<string> listAnimWinAdds = [];
    [Designer] float timeRandomAnimWin = 2.5f;
    [Designer] string animLose = "";
    [Designer] string animMove = "";
    [Designer] string animDieBomb = "";
    [Designer] string animDieRock = "";
    [Designer] string animDieFromAttack = "";
    [Designer] string animCollectCoin = "";
    [Designer] string[] listNoLoopAnim = [];

    public bool IsMultiAnimIdle => isMultiAnimIdle;
    public float TimeRandomAnimIdle => timeRandomAnimIdle;
    public bool IsMultiAnimWin => isMultiAnimWin;
    public float TimeRandomAnimWin => timeRandomAnimWin;

    /// One of several, if there are several; then also the time until the next one fits it.
    public void PlayIdle()
    {
        var anim = isMultiAnimIdle ? OneOf(animIdle, listAnimIdleAdds) : animIdle;
        // The time only grows: from 2.5, a clip of 4 seconds makes it 4, and it stays 4 when a
        // clip of 1 second follows. Read TimeRandomAnimIdle after this call, not before.
        if (isMultiAnimIdle) timeRandomAnimIdle = Math.Max(timeRandomAnimIdle, GetAnimationDuration(anim));
        PlayAnim(anim, true);
    }

    public void PlaySingleIdleAnimation() => PlayAnim(animIdle, true);
    public void PlayWin() => PlayAnim(isMultiAnimWin ? OneOf(animWin, listAnimWinAdds) : animWin, true);
    /// <summary>
    /// Loops unless its name is in listNoLoopAnim; the other methods fix their looping themselves
    /// and don't look there.
    /// </summary>
    public void PlayLose() => PlayAnim(animLose, Array.IndexOf(listNoLoopAnim, animLose) < 0);
    public void PlayMove() => PlayAnim(animMove, true);
    public void PlayDieBomb() => PlayAnim(animDieBomb, false);
    public void PlayDieRock() => PlayAnim(animDieRock, true);
    public void PlayDieFromAttack() => PlayAnim(animDieFromAttack, false);
    public void PlayCollectCoin() => PlayAnim(animCollectCoin, false);
    public void PlayAnim(string name, bool loop) => skeleton.PlayAnimation(name, loop).Forget();
    public float GetAnimationDuration(string name) => skeleton.Duration(name);

    /// <summary>
    /// 0 gives first, and a pick of n gives others[n - 1]: with two others, 1 is others[0] and 2 is
    /// others[1]. Range must leave out its upper bound, as a 3 would be past the end.
    /// </summary>
    static string OneOf(string first, List<string> others) =>
        Dice.Range(0, others.Count + 1) is > 0 and var pick ? others[pick - 1] : first;
}
