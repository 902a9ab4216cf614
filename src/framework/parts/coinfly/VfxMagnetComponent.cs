using Lavafall.Engine.Particles;

namespace Orvane.Component;

/// Lets coins fly to the counter of its screen: it takes an effect from the pool, puts it where the reward was and
/// gives it the force field that attracts the coins. The effect hands itself back when its last coin has arrived,
/// or when this component is disabled.
public class VfxMagnetComponent : GameComponent
{
    [Designer] ScriptableEventVfxMagnet spawnEvent;

    /// The effects that are flying, of all magnets.
    [Designer] SceneObjectRuntimeSetSO listVfxMagnetInstance;
    [Designer] GameObjectPool coinFxPool;
    [Designer] ScriptableEventSceneObject returnPoolEvent;
    [Designer] float coinFxScale = 1;
    [Designer] ForceField coinForceField;
    [Designer] bool isPlaySound;
    [Designer] Audio? audioSpawn;
    [Designer] ScriptableEventAudio? audioPlayEvent;

    /// Effects are drawn below the canvas above all others, or below the one set here.
    [Designer] bool useCanvasMaster;
    [Designer] Transform? canvas;
    [Designer] ScriptableEventGetSceneObject? getCanvasMasterEvent;

    /// Then all coins that still fly are there at once: they don't belong on what comes next.
    [Designer] ScriptableEventNoParam[] landEvents = [];

    readonly List<VfxParticleCollision> flying = [];

    protected override void OnEnabled()
    {
        spawnEvent.OnRaised += SpawnCoinFx;
        returnPoolEvent.OnRaised += ReturnVfxToPool;
        foreach (var landEvent in landEvents) Listen(landEvent, Land);
        TakePool();
    }

    protected override void OnDisabled()
    {
        Land();
        spawnEvent.OnRaised -= SpawnCoinFx;
        returnPoolEvent.OnRaised -= ReturnVfxToPool;
    }

    void Land()
    {
        for (var i = flying.Count - 1; i >= 0; i--) flying[i].HandBack();
    }

    void TakePool() =>
        coinFxPool.SetParent(useCanvasMaster ? getCanvasMasterEvent?.Raise()?.Transform : canvas, resetPosition: true);

    void SpawnCoinFx(Vector2 screenPos, int value)
    {
        if (coinFxPool.Root is not { Parent: not null, SceneObject.ActiveInHierarchy: true })
            TakePool();                       // the screen that took it after this one has closed
        var effect = coinFxPool.Request();
        if (effect.GetComponent<VfxParticleCollision>() is not { } coins) return;
        coins.Init(value);
        listVfxMagnetInstance.Add(effect);
        flying.Add(coins);

        var particles = coins.PS;
        particles.SceneObject.SetActive(true);
        particles.Transform.Position = screenPos.ToVector3();
        particles.Transform.SetLocalPositionZ(0);
        particles.Transform.SetScale(coinFxScale);
        coinForceField.SceneObject.SetActive(true);
        particles.ExternalForces.Enabled = true;
        particles.ExternalForces.AddInfluence(coinForceField);
        particles.Emit(1);                    // at once, so that the effect does not count as over
        particles.Play();
        if (isPlaySound) audioPlayEvent?.Raise(audioSpawn!);
    }

    void ReturnVfxToPool(SceneObject vfx)
    {
        flying.RemoveAll(coins => ReferenceEquals(coins.SceneObject, vfx));
        listVfxMagnetInstance.Remove(vfx);
        coinFxPool.Return(vfx);
    }
}
