namespace Lavafall;

/// Douses the dragon of the eighth story level: his attack ends, he coughs, and the level is won when he goes down.
public sealed class ContainerLevel8 : WaterPlace
{
    [Designer] Dragon dragon;
    [Designer] ScriptableEventNoParam? containerCompleteEvent;

    public static event Action? stopDragonAttackEvent;

    protected override void OnExtinguished()
    {
        dragon.HasDied += () => containerCompleteEvent.Alive()?.Raise();
        dragon.PutOut();
        stopDragonAttackEvent?.Invoke();
    }
}
