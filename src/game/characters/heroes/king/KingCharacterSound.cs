/*
 * Raises audio events for a king's sounds, skipping those without a clip. One-shot sounds go
 * through PlaySound, which drops the returned handle. Only the move sound's handle is kept, in
 * `steps`, so that StopMove can end it.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Sounds of a king whose figure is moved by a scene's own script. Bind his moments to them.
public sealed class KingCharacterSound : GameComponent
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
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    AudioHandle steps;

    public void PlayIdle() => PlaySound(soundIdle);
    public void PlayWin() => PlaySound(soundWin);
    public void PlayLose() => PlaySound(soundLose);
    public void PlayDieBomb() => PlaySound(soundDieBomb);
    public void PlayDieRock() => PlaySound(soundDieRock);
    public void PlayDieFromAttack() => PlaySound(soundDieFromAttack);
    public void PlayCollectCoin() => PlaySound(soundCoinCollect);
    public void PlayScare() => PlaySound(soundScare);

    public void PlaySound(Audio? sound)
    {
        if (sound != null) sfxPlayEvent.Raise(sound);
    }

    public void PlayMove()
    {
        if (soundMove == null) return;
        // Raising first would overwrite the only handle to the earlier sound, and nothing here
        // could stop that one any more.
        StopMove();
        steps = sfxPlayEvent.Raise(soundMove);
    }

    public void StopMove()
    {
        // Before the first PlayMove the handle holds no audio, so disabling a king who never moved
        // raises nothing.
        if (steps.audio != null) sfxStopEvent.Raise(steps);
    }

    protected override void OnDisabled() => StopMove();
}
