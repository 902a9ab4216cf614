/*
 * Gives the moments of the human hero's play a method each, so that callers needn't know which
 * clip belongs to them. Single sounds go to PlaySound of the base class, while running goes to
 * StartSteps and is ended by StopRun.
 */
namespace Lavafall;

/// The sounds of the human hero.
public sealed class MainCharacterSound : FigureSound
{
    [Designer] Audio? soundIdle;
    [Designer] Audio? soundWin;
    [Designer] Audio? soundLose;
    [Designer] Audio? soundOuch;
    [Designer] Audio? soundRun;
    [Designer] Audio? soundTakePhoto;
    [Designer] Audio? soundCoinCollect;
    [Designer] Audio? soundSlide;
    [Designer] Audio? soundDieFromAttack;
    [Designer] Audio? soundHurryUp;
    [Designer] Audio? soundSupermanTransformation;
    [Designer] Audio? soundAttackHit;
    [Designer] Audio? soundScare;
    [Designer] Audio? soundFreeze;

    public void PlayIdle() => PlaySound(soundIdle);
    public void PlayWin() => PlaySound(soundWin);
    public void PlayLose() => PlaySound(soundLose);
    public void PlayOuch() => PlaySound(soundOuch);
    /// <summary>
    /// A bomb has no clip of its own: it shares soundOuch, so another clip there changes both.
    /// </summary>
    public void PlayDieBomb() => PlaySound(soundOuch);
    public void PlayTakePhoto() => PlaySound(soundTakePhoto);
    public void PlaySlide() => PlaySound(soundSlide);
    public void PlayCollectCoin() => PlaySound(soundCoinCollect);
    public void PlayDieFromAttack() => PlaySound(soundDieFromAttack);
    public void PlayFreeze() => PlaySound(soundFreeze);
    public void PlayHurryUp() => PlaySound(soundHurryUp);
    public void PlayAttackHit() => PlaySound(soundAttackHit);
    public void PlaySoundSupermanTransformation() => PlaySound(soundSupermanTransformation);
    public void PlayScare() => PlaySound(soundScare);

    /// <summary>
    /// Whoever starts the steps must also call StopRun; nothing in this class does it for him.
    /// </summary>
    public void PlayRun() => StartSteps(soundRun);
    public void StopRun() => StopSteps();
}
