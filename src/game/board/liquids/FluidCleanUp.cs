namespace Lavafall;

/// Part of a normal level: lets its liquids run dry when it has ended. They pour on for as long as anybody
/// sees the board.
public sealed class FluidSpawnerCallbackHandler : GameComponent
{
    [Designer] float secondsAfterWin, secondsAfterLoss = 0.6f;
    [Designer] ScriptableEventNoParam? winLevelEvent;
    [Designer] ScriptableEventNoParam? loseLevelEvent;
    [Designer] BoolVariable? isInLevelNormal;

    public static event Action? disableFluidEvent;

    public void DisableFluids()
    {
        if (isInLevelNormal is { Value: true }) disableFluidEvent?.Invoke();
    }

    protected override void OnCreated()
    {
        Listen(winLevelEvent, () => After(secondsAfterWin, DisableFluids));
        Listen(loseLevelEvent, () => After(secondsAfterLoss, DisableFluids));
    }
}

/// The part of one drop: it shrinks away, each in its own time.
public sealed class FluidCallbackHandler : GameComponent
{
    Vector3 usualScale;
    Tween shrinking;

    public void DisableFluid()
    {
        if (!SceneObject.ActiveInHierarchy) return;
        shrinking.Stop();
        shrinking = SceneObject.ShrinkAway(0.1f * Dice.Range(1, 10));
    }

    protected override void OnCreated()
    {
        usualScale = Transform.LocalScale;
        FluidSpawnerCallbackHandler.disableFluidEvent += DisableFluid;
    }

    /// A pool may hand it out again.
    protected override void OnDisabled()
    {
        shrinking.Stop();
        Transform.LocalScale = usualScale;
    }

    protected override void OnDestroyed() => FluidSpawnerCallbackHandler.disableFluidEvent -= DisableFluid;
}
