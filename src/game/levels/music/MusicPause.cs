namespace Orvane.SceneFlow;

/// For a level that has a sound of its own: silences the general music, and lets it go on.
public class LevelBackgroundSound : GameComponent
{
    /// True pauses, false resumes.
    public static event Action<bool>? pauseGeneralBackgroundSoundEvent;

    public void PauseGeneralBackgroundSound(bool pause) => pauseGeneralBackgroundSoundEvent?.Invoke(pause);
}
