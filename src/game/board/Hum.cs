using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// The lasting sound of a thing, for as long as it is there: a beam, a saw, a fire.
public sealed class Hum : EngineComponent
{
    [Designer] Audio sound;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    AudioHandle playing;

    protected override void WhenEnabled() => playing = sfxPlayEvent.Raise(sound);
    protected override void WhenDisabled() => sfxStopEvent.Raise(playing);
}
