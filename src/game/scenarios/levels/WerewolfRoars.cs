namespace Lavafall;

/// A werewolf roars three times at the start of the level.
public sealed class ScenarioLevel19 : GameComponent
{
    const int Roars = 3;
    const float SecondsToRoar = 2.067f, SecondsBetween = 0.02f;

    [Designer] CharacterAnimation werewolfAnimationController;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] Audio soundRoar;
    [Designer] float delayTime = 0.5f;
    /// As his figure knows it.
    [Designer] string animRoar = "Roar";

    protected override void OnStarted() => After(delayTime, () => StartRoutine(Roar()));

    /// He has something better to do.
    public void StopRoaring() => StopAllRoutines();

    IEnumerator Roar()
    {
        for (var time = 0; time < Roars; time++)
        {
            werewolfAnimationController.PlayAnim(animRoar, false);
            sfxPlayEvent.Raise(soundRoar);
            yield return Wait.Seconds(SecondsToRoar);
            yield return Wait.Seconds(SecondsBetween);
        }
        werewolfAnimationController.PlayIdle();
    }
}
