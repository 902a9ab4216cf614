using Lavafall.Engine;
using Orvane;

namespace Lavafall;

/// Part of a normal level: lets its liquids run dry when it has ended. After a loss they pour on for a moment, to show
/// what has happened.
public sealed class FluidSpawnerCallbackHandler : Component
{
    const float SecondsAfterLoss = 0.6f;

    [Designer] ScriptableEventNoParam? winLevelEvent;
    [Designer] ScriptableEventNoParam? loseLevelEvent;
    [Designer] BoolVariable? isInLevelNormal;

    public static event Action? disableFluidEvent;

    public void DisableFluids()
    {
        if (isInLevelNormal is { Value: true }) disableFluidEvent?.Invoke();
    }

    void DisableFluidsSoon() => After(SecondsAfterLoss, DisableFluids);

    protected override void WhenCreated()
    {
        Listen(winLevelEvent, DisableFluids);
        Listen(loseLevelEvent, DisableFluidsSoon);
    }
}

/// The part of one drop: it shrinks away, each in its own time.
public sealed class FluidCallbackHandler : Component
{
    Vector3 usualScale;
    Tween shrinking;

    public void DisableFluid()
    {
        if (!SceneObject.ActiveInHierarchy) return;
        shrinking.Stop();
        shrinking = Tween.Scale(Transform, 0, 0.1f * Dice.Range(1, 10)).OnComplete(() => SceneObject.SetActive(false));
    }

    protected override void WhenCreated()
    {
        usualScale = Transform.LocalScale;
        FluidSpawnerCallbackHandler.disableFluidEvent += DisableFluid;
    }

    /// A pool may hand it out again.
    protected override void WhenDisabled()
    {
        shrinking.Stop();
        Transform.LocalScale = usualScale;
    }

    protected override void WhenDestroyed() => FluidSpawnerCallbackHandler.disableFluidEvent -= DisableFluid;
}
