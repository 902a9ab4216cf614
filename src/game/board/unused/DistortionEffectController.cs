/*
 * Raises and lowers the _WaveAmp value of a material in an endless routine, with one tween at a
 * time doing the fading. The win event ends the routine and fades the value back to 0.
 */
namespace Lavafall;

/// Lets a picture waver from time to time, until the level is won.
public sealed class DistortionEffectController : GameComponent
{
    const string Wave = "_WaveAmp";
    const float FirstPause = 1, FadeTime = 1, TimeAtFull = 2;

    [Designer] Material material;
    [Designer] float waveAmplitude = 0.02f;
    [Designer] float repeatDelay = 7;
    [Designer] ScriptableEventNoParam winLevelEvent;

    RoutineHandle pulse;
    Tween tween;

    public void StopEffect()
    {
        // Stopped before the fade, or the routine's next step would raise the wave again.
        pulse.Stop();
        FadeTo(0);
    }

    protected override void OnCreated() => Listen(winLevelEvent, StopEffect);
    protected override void OnEnabled() => material[Wave] = 0;
    protected override void OnStarted() => pulse = StartRoutine(Pulse());
    protected override void OnDestroyed() => tween.Stop();

    IEnumerator Pulse()
    {
        yield return Wait.Seconds(FirstPause);
        while (true)
        {
            FadeTo(waveAmplitude);
            // Counts from the start of the fade: 1 second rising, then 1 at full. With a
            // repeatDelay of 7, rises begin at 1, 10 and 19 seconds.
            yield return Wait.Seconds(TimeAtFull);
            FadeTo(0);
            yield return Wait.Seconds(repeatDelay);
        }
    }

    void FadeTo(float amplitude)
    {
        tween.Stop();
        // Starts from the present value, so a fade cut short goes on without a jump.
        tween = Tween.Custom(material[Wave], amplitude, FadeTime, value => material[Wave] = value, this);
    }
}
