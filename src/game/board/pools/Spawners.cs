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
    public Transform? SpawnRock() => GetComponentFromPool();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        WaterCollision.getRockEvent += SpawnRock;
        LavaCollision.getRockEvent += SpawnRock;
    }

    protected override void UnregisterEvent()
    {
        WaterCollision.getRockEvent -= SpawnRock;
        LavaCollision.getRockEvent -= SpawnRock;
    }
}

/// The ice that water leaves on what is cold.
public sealed class IceSpawner : ElementSpawner<Transform>
{
    public Transform? SpawnIce() => GetComponentFromPool();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        IceCollision.getIceEvent += SpawnIce;
        WaterCollision.getIceEvent += SpawnIce;
    }

    protected override void UnregisterEvent()
    {
        IceCollision.getIceEvent -= SpawnIce;
        WaterCollision.getIceEvent -= SpawnIce;
    }
}

/// The puffs of all reactions.
public sealed class ParticleSystemSpawner : ElementSpawner<ParticleSystem>
{
    public ParticleSystem? SpawnFX() => GetComponentFromPool();

    protected override void RegisterEvent()
    {
        base.RegisterEvent();
        PinFire.getFxEvent += SpawnFX;
        WaterCollision.getFxEvent += SpawnFX;
        LavaCollision.getFxEvent += SpawnFX;
        IceCollision.getFxEvent += SpawnFX;
        BallCollision.getFxEvent += SpawnFX;
        QuestItem.getFxEvent += SpawnFX;
        ContainerExtinguishFire.getFxEvent += SpawnFX;
        ContainerLevel8.getFxEvent += SpawnFX;
    }

    protected override void UnregisterEvent()
    {
        PinFire.getFxEvent -= SpawnFX;
        WaterCollision.getFxEvent -= SpawnFX;
        LavaCollision.getFxEvent -= SpawnFX;
        IceCollision.getFxEvent -= SpawnFX;
        BallCollision.getFxEvent -= SpawnFX;
        QuestItem.getFxEvent -= SpawnFX;
        ContainerExtinguishFire.getFxEvent -= SpawnFX;
        ContainerLevel8.getFxEvent -= SpawnFX;
    }
}
