namespace Lavafall;

/// Base of the pools of a board. A new level begins without the pieces and effects of the last one.
public abstract class ElementSpawner<T> : ObjectPoolingWithOneComponent<T> where T : Component
{
    [Designer] ScriptableEventNoParam startLevelEvent;

    protected override void RegisterEvent() => Listen(startLevelEvent, DisableAllItems);
}

/// The rocks that lava leaves in water.
public sealed class RockSpawner : ElementSpawner<Transform>
{
    /// No two beside each other are alike.
    [Designer] Sprite[] looks = [];

    public Transform? SpawnRock() => GetComponentFromPool();

    protected override void OnCreated()
    {
        base.OnCreated();
        for (var i = 0; i < PoolObjects.Count && looks.Length > 0; i++)
            PoolObjects[i].Need<SpriteRenderer>().Sprite = looks[i % looks.Length];
    }

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Leavings.Rocks += SpawnRock;
    }

    protected override void UnregisterEvent() => Leavings.Rocks -= SpawnRock;
}

/// The ice that water leaves on what is cold.
public sealed class IceSpawner : ElementSpawner<Transform>
{
    public Transform? SpawnIce() => GetComponentFromPool();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Leavings.IcePieces += SpawnIce;
    }

    protected override void UnregisterEvent() => Leavings.IcePieces -= SpawnIce;
}

/// The puffs of all reactions.
public sealed class ParticleSystemSpawner : ElementSpawner<ParticleSystem>
{
    public ParticleSystem? SpawnFX() => GetComponentFromPool();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Leavings.Puffs += SpawnFX;
    }

    protected override void UnregisterEvent() => Leavings.Puffs -= SpawnFX;
}

/// The smoke of lava that goes out.
public sealed class SmokeSpawner : ElementSpawner<ParticleSystem>
{
    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Leavings.Smokes += GetComponentFromPool;
    }

    protected override void UnregisterEvent() => Leavings.Smokes -= GetComponentFromPool;
}

/// The flames of what lava eats.
public sealed class FlameSpawner : ElementSpawner<ParticleSystem>
{
    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Leavings.Flames += GetComponentFromPool;
    }

    protected override void UnregisterEvent() => Leavings.Flames -= GetComponentFromPool;
}

/// The frost of water that freezes.
public sealed class FrostSpawner : ElementSpawner<ParticleSystem>
{
    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        Leavings.Frosts += GetComponentFromPool;
    }

    protected override void UnregisterEvent() => Leavings.Frosts -= GetComponentFromPool;
}
