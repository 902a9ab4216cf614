namespace Lavafall;

/// A pit that fills with rocks. It counts all that falls in: its layer decides what can.
public sealed class ContainerRock : KingGoesOn
{
    const int Full = 15;

    int progress;

    public static Action? startCharacterCheckingObstacleEvent;

    protected override Action? StartChecking => startCharacterCheckingObstacleEvent;

    protected override void OnTriggerEnter(Collider other)
    {
        if (++progress == Full) Complete();
    }
}
