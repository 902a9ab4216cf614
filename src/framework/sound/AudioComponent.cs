/*
 * Raises sound channels for one cue and keeps the handle that the play channel returns, since
 * stop, pause and resume name their sound by it.
 */
using System.Collections;

namespace Orvane;

/// Plays one sound at its object's wish and stops it when the object is switched off.
public class AudioComponent : GameComponent
{
    const float StartDelay = 0.5f;

    [Designer] Audio au;
    [Designer] bool playOnStart;
    [Designer] ScriptableEventAudio playAudioEvent;
    [Designer] ScriptableEventAudioHandle stopAudioEvent;
    [Designer] ScriptableEventAudioHandle pauseAudioEvent;
    [Designer] ScriptableEventAudioHandle resumeAudioEvent;
    AudioHandle _audioHandle = AudioHandle.invalid;

    public void Play() => _audioHandle = playAudioEvent.Raise(au);
    public void Pause() => pauseAudioEvent.Raise(_audioHandle);
    public void Resume() => resumeAudioEvent.Raise(_audioHandle);

    public void Stop()
    {
        stopAudioEvent.Raise(_audioHandle);
        // Forgets the stopped sound, so that a later Pause or Resume doesn't name it.
        _audioHandle = AudioHandle.invalid;
    }

    protected override void OnStarted()
    {
        if (playOnStart) After(StartDelay, () =>
        {
            // Asked again after the delay, because OnDisabled may have cleared it meanwhile.
            if (playOnStart) Play();
        });
    }

    protected override void OnDisabled()
    {
        playOnStart = false;
        Stop();
    }
}
