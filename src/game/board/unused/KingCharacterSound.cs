/*
 * Gives each moment of the king a clip of its own and passes it to PlaySound of the base class,
 * even when it is null. Moving is different: it starts steps, which last beyond the call.
 */
namespace Lavafall;

/// The sounds of a king whom a scene's own script leads. Bind his moments to them.
public sealed class KingCharacterSound : FigureSound
{
    [Designer] Audio? soundIdle;
    [Designer] Audio? soundWin;
    [Designer] Audio? soundLose;
    [Designer] Audio? soundMove;
    [Designer] Audio? soundDieBomb;
    [Designer] Audio? soundDieRock;
    [Designer] Audio? soundDieFromAttack;
    [Designer] Audio? soundCoinCollect;
    [Designer] Audio? soundScare;

    public void PlayIdle() => PlaySound(soundIdle);
    public void PlayWin() => PlaySound(soundWin);
    public void PlayLose() => PlaySound(soundLose);
    public void PlayDieBomb() => PlaySound(soundDieBomb);
    public void PlayDieRock() => PlaySound(soundDieRock);
    public void PlayDieFromAttack() => PlaySound(soundDieFromAttack);
    public void PlayCollectCoin() => PlaySound(soundCoinCollect);
    public void PlayScare() => PlaySound(soundScare);
    /// <summary>
    /// Ended by StopMove; none of the other methods here calls StopSteps.
    /// </summary>
    public void PlayMove() => StartSteps(soundMove);
    public void StopMove() => StopSteps();
}
