using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall;

/// The sounds of a cut-scene. The clip calls for them; they end with the scene. The classes below say which there are.
public abstract class GeneralCutsceneController : EngineComponent
{
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    readonly List<AudioHandle> handleSounds = [];

    protected void Play(Audio sound) => handleSounds.Add(sfxPlayEvent.Raise(sound));

    protected override void WhenDestroyed() => CommonUtil.StopAllSound(handleSounds, sfxStopEvent);
}

public sealed class CutsceneDarkKingRunAway : GeneralCutsceneController
{
    [Designer] Audio soundCutscene;
    [Designer] Audio soundEscape;

    public void PlaySoundCutscene() => Play(soundCutscene);
    public void PlaySoundEscape() => Play(soundEscape);
}

public sealed class CutsceneDragonFlewAway : GeneralCutsceneController
{
    [Designer] Audio soundCutscene;

    public void PlaySoundCutscene() => Play(soundCutscene);
}
