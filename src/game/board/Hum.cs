namespace Lavafall;

/// The lasting sound of a thing, for as long as it is there: a beam, a saw, a fire.
public sealed class Hum : GameComponent
{
    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    AudioHandle playing;

    protected override void OnEnabled() => playing = sfxPlayEvent.Raise(sound);
    protected override void OnDisabled() => sfxStopEvent.Raise(playing);
}
