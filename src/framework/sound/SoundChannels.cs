namespace Orvane;

/// Asks for a sound or for music; the answer is the handle of what plays now.
public class ScriptableEventAudio : ScriptableEventFunc<Audio, AudioHandle>
{
    protected override AudioHandle NoAnswer => AudioHandle.invalid;

    /// For a sound that designers may leave out.
    public AudioHandle Play(Audio? sound) => sound == null ? AudioHandle.invalid : Raise(sound);
}

/// Stops, pauses, resumes or finishes a sound.
public class ScriptableEventAudioHandle : ScriptableEvent<AudioHandle>;
