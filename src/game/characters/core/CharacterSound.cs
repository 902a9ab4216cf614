/*
 * Sends sounds out as events and plays none itself. The single sounds go through PlaySound, which
 * drops a missing one; running has its own pair of methods, because its handle is needed to stop
 * it. The superman sounds are written over the idle and attack fields, so PlayIdle and PlayAttack
 * need not know which set is in use.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// The sounds of somebody whom a script leads, one operation for each. What is left out is silent.
public class CharacterSound : GameComponent
{
    [Designer] Audio? soundIdle;
    [Designer] Audio? soundWin;
    [Designer] Audio? soundLose;
    [Designer] Audio? soundOuch;
    /// It lasts until he stops.
    [Designer] Audio? soundRun;
    [Designer] Audio? soundAttack;
    [Designer] Audio? soundDieFromAttack;
    [Designer] Audio? soundIdleSuperman;
    [Designer] Audio? soundAttackSuperman;
    [Designer] Audio? supermanTransformationSound;
    [Designer] Audio? powerDownSound;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    Audio? normalIdle, normalAttack;
    AudioHandle running;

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

    public void PlaySound(Audio? sound)
    {
        if (sound != null) sfxPlayEvent.Raise(sound);
    }

    public void PlayRun()
    {
        // Stops the last run first, or its handle would be overwritten and that sound could no
        // longer be stopped.
        StopRun();
        if (soundRun != null) running = sfxPlayEvent.Raise(soundRun);
    }

    public void StopRun()
    {
        if (running.audio != null) sfxStopEvent.Raise(running);
    }

    /// <summary>
    /// A superman sound that is missing leaves the present one in place.
    /// </summary>
    public void SetSoundSuperman() =>
        (soundIdle, soundAttack) = (soundIdleSuperman ?? soundIdle, soundAttackSuperman ?? soundAttack);

    public void SetSoundNormal() => (soundIdle, soundAttack) = (normalIdle, normalAttack);

    /// <summary>
    /// The normal sounds must be kept before the first swap, or SetSoundNormal would have nothing
    /// to bring back.
    /// </summary>
    protected override void WhenCreated() => (normalIdle, normalAttack) = (soundIdle, soundAttack);
    protected override void OnDisabled() => StopRun();
}
