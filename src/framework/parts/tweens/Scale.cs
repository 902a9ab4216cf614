/*
 * Pulses between the scale the object has at its start and that scale times a factor, half a
 * second each way.
 */
namespace Orvane.SceneFlow;

/// Makes its object pulse, to ask for a tap.
public class Scale : GameComponent
{
    [Designer] float scale = 1.15f;
    [Designer] bool isAuto = true;
    Vector3 scaleDefaut = Vector3.One;
    Tween pulse;

    public void PlayScale(bool isPlay)
    {
        // Stop and reset come before a new pulse; otherwise it would take a half-grown scale as
        // its lower end.
        pulse.Stop();
        Transform.LocalScale = scaleDefaut;
        if (isPlay)
            pulse = Tween.Scale(Transform, scaleDefaut * scale,
                new(0.5f) { Ease = Ease.Linear, Cycles = -1, CycleMode = CycleMode.Yoyo });
    }

    protected override void OnStarted()
    {
        scaleDefaut = Transform.LocalScale;
        if (isAuto) PlayScale(true);
    }
}
