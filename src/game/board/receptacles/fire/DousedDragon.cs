namespace Lavafall;

/// Douses the dragon of the eighth story level: he coughs and lies down, and his attack ends.
public sealed class ContainerLevel8 : WaterPlace
{
    [Designer] Dragon dragon;
    [Designer] ScriptableEventNoParam? containerCompleteEvent;

    public static event Action? stopDragonAttackEvent;

    protected override void OnExtinguished()
    {
        dragon.PutOut();
        stopDragonAttackEvent?.Invoke();
        containerCompleteEvent.Alive()?.Raise();
    }
}
