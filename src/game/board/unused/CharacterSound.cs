/*
 * Hands one clip for each moment of a character to PlaySound of the base class, while running goes
 * through StartSteps and has to be ended by StopRun. Superpower swaps the idle and attack clips in
 * their fields, so PlayIdle and PlayAttack need no check for it.
 */
namespace Lavafall;

/// The sounds of a character whom a script leads, also with superpower.
public class CharacterSound : FigureSound
{
    [Designer] Audio? soundIdle;
    [Designer] Audio? soundWin;
    [Designer] Audio? soundLose;
    [Designer] Audio? soundOuch;
    [Designer] Audio? soundRun;
    [Designer] Audio? soundAttack;
    [Designer] Audio? soundDieFromAttack;
    [Designer] Audio? soundIdleSuperman;
    [Designer] Audio? soundAttackSuperman;
    [Designer] Audio? supermanTransformationSound;
    [Designer] Audio? powerDownSound;

    /// <summary>
    /// The clips as they were at OnCreated. SetSoundNormal before that would set both to null.
    /// </summary>
    Audio? normalIdle, normalAttack;

    public void PlayIdle() => PlaySound(soundIdle);
    public void PlayWin() => PlaySound(soundWin);
    public void PlayLose() => PlaySound(soundLose);
    public void PlayDieBomb() => PlaySound(soundLose);
    public void PlayDieStone() => PlaySound(soundLose);
    public void PlayOuch() => PlaySound(soundOuch);
    public void PlayAttack() => PlaySound(soundAttack);
    public void PlayDieFromAttack() => PlaySound(soundDieFromAttack);
    public void PlayTransformationSound() => PlaySound(supermanTransformationSound);
    public void PlayPowerDownSound() => PlaySound(powerDownSound);

    public void PlayRun() => StartSteps(soundRun);
    public void StopRun() => StopSteps();

    /// <summary>
    /// A missing superpower clip leaves the present one: with only soundAttackSuperman set, idle
    /// stays as it was. This plays nothing itself; the change is heard from the next PlayIdle or
    /// PlayAttack.
    /// </summary>
    public void SetSoundSuperman() =>
        (soundIdle, soundAttack) = (soundIdleSuperman ?? soundIdle, soundAttackSuperman ?? soundAttack);

    public void SetSoundNormal() => (soundIdle, soundAttack) = (normalIdle, normalAttack);

    protected override void OnCreated() => (normalIdle, normalAttack) = (soundIdle, soundAttack);
}
