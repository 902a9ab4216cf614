namespace Lavafall;

/// The sounds of somebody whom a script leads, one operation for each. What is left out is silent. His steps last until
/// he stops.
public abstract class FigureSound : GameComponent
{
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventAudioHandle sfxStopEvent;

    AudioHandle steps;

    public void PlaySound(Audio? sound) => sfxPlayEvent.Play(sound);

    protected void StartSteps(Audio? sound)
    {
        StopSteps();
        steps = sfxPlayEvent.Play(sound);
    }

    protected void StopSteps()
    {
        if (steps.audio != null) sfxStopEvent.Raise(steps);
    }

    protected override void OnDisabled() => StopSteps();
}
