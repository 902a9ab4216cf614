/*
 * Flashes a light at each `Character.characterHitEvent`, listening only while enabled; a new hit
 * restarts the flash.
 */
namespace Lavafall;

/// A flash of light when a bomb has caught somebody.
public sealed class HitImpactManager : GameComponent
{
    [Designer] PointLight fakeEffectLight;
    [Designer] float endIntensity = 1;
    [Designer] float impactTime = 0.15f;

    Tween flash;

    protected override void OnEnabled()
    {
        fakeEffectLight.SceneObject.SetActive(false);
        Character.characterHitEvent += OnImpacted;
    }

    protected override void OnDisabled()
    {
        // The event is static and would otherwise keep calling this component.
        Character.characterHitEvent -= OnImpacted;
        flash.Stop();
    }

    void OnImpacted()
    {
        flash.Stop();
        fakeEffectLight.SceneObject.SetActive(true);
        // Up and back down, one cycle each: 0.3 seconds in all at the default 0.15.
        flash = Tween.Custom(0, endIntensity, new(impactTime) { Cycles = 2, CycleMode = CycleMode.Yoyo },
            intensity => fakeEffectLight.Intensity = intensity, this);
    }
}
