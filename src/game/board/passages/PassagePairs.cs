namespace Lavafall;

// They stand above two gates or portals, and make each the other's destination.

public sealed class TwoGateTeleportController : GameComponent
{
    protected override void OnStarted()
    {
        if (SceneObject.GetComponentsInChildren<GateTeleport>() is not [var first, var second, ..]) return;
        first.SetDestinationGate(second);
        second.SetDestinationGate(first);
    }
}

public sealed class TwoPortalTeleportController : GameComponent
{
    protected override void OnStarted()
    {
        if (SceneObject.GetComponentsInChildren<PortalTeleport>() is not [var first, var second, ..]) return;
        first.SetDestination(second);
        second.SetDestination(first);
    }
}
