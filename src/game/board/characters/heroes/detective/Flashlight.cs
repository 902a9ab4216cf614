/*
 * Drives a spot light in two independent ways: SwitchTheFlashlight changes its range with a tween,
 * and Tick sets its place and direction from the hero's two flashlight points. Switching comes
 * from the event, from OnStarted or, after a short delay, from PointTheFlashLight, which also sets
 * the hero whom Tick follows. Without a living hero the light isn't moved.
 */
namespace Lavafall;

/// The detective's flashlight. It shines where his arm points, grows when it is switched on, and goes out quickly.
public sealed class LightController : GameComponent
{
    const float TimeToGoOut = 0.3f, TimeToGrasp = 0.5f;

    [Designer] PlayerLevelNormal? player;
    [Designer] SpotLight flashLight;
    [Designer] float lightRange = 10;
    [Designer] float lightAngle = 50;
    [Designer] float lightIntensity = 1;
    [Designer] ScriptableEventBool switchFlashlightEvent;
    [Designer] bool isTurnOnFromStart;
    [Designer] float lightUpDuration = 3;
    /// Otherwise it stays where it is.
    [Designer] bool isAttachToHandControlledByScript = true;

    /// It believes so until it is told to go out.
    bool isFlashlightOn = true;
    Tween growing;

    public void SwitchTheFlashlight(bool isOn)
    {
        // isFlashlightOn starts true, so the first call that changes anything is one with false.
        if (isOn == isFlashlightOn) return;
        isFlashlightOn = isOn;
        if (isOn)
        {
            flashLight.Range = 0;
            flashLight.Enabled = true;
        }
        // Two tweens would both write the range. The new one starts from the present range: put
        // out at 4, it fades from 4 to 0 in 0.3 seconds.
        growing.Stop();
        growing = Tween.Custom(flashLight.Range, isOn ? lightRange : 0, isOn ? lightUpDuration : TimeToGoOut,
            now => flashLight.Range = now, flashLight);
    }

    /// The hero has got it.
    public void PointTheFlashLight(Ball flashLightObject, PlayerLevelNormal player) => After(TimeToGrasp, () =>
    {
        this.player = player;
        SwitchTheFlashlight(true);
    });

    protected override void OnStarted()
    {
        if (isAttachToHandControlledByScript)
            (flashLight.Range, flashLight.Angle, flashLight.Intensity) = (lightRange, lightAngle, lightIntensity);
        if (isTurnOnFromStart) SwitchTheFlashlight(true);
    }

    protected override void OnEnabled() => Listen(switchFlashlightEvent, SwitchTheFlashlight);

    protected override void Tick()
    {
        if (!isAttachToHandControlledByScript || !flashLight.Enabled || player.Alive() is not { } hero) return;
        var (from, to) = (hero.PlayerFlashLightStart.Position2D, hero.PlayerFlashLightEnd.Position2D);
        flashLight.Transform.Position2D = to;
        // With the points at (1, 1) and (3, 2) the light sits at (3, 2) and shines along (2, 1).
        flashLight.Direction = to - from;
    }

    protected override void OnDestroyed() => growing.Stop();
}
