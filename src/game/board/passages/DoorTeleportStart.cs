/*
 * Brings a traveller onto the board in two calls, made in this order. PrepareTeleport puts him at
 * posTeleport, ready to appear, and TelePort then opens the door and lets him out after
 * timeGateTeleport seconds. The callback follows timeWaitMove seconds later, with the defaults 0.5
 * + 0.7 = 1.2 seconds after the call.
 */
namespace Lavafall;

/// The door through which somebody comes onto the board.
public sealed class DoorTeleportStart : GameComponent
{
    [Designer] SkeletalAnimation? skeleton;
    [Designer] string animOpen = "open";
    [Designer] float timeGateTeleport = 0.5f;
    [Designer] float timeWaitMove = 0.7f;
    [Designer] Transform posTeleport;
    [Designer] Audio? soundOpen;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    public float PositionX => posTeleport.Position.X;

    /// Hides him behind the door.
    public void PrepareTeleport(SceneObject teleportObject)
    {
        if (teleportObject.GetComponent<ITeleport>() is not { } traveller) return;
        traveller.PrepareTeleport(ETypeTeleport.Door, 0);
        traveller.TeleportObject.Transform.Position = posTeleport.Position;
    }

    /// Lets him out. It calls back when he may walk on.
    public void TelePort(SceneObject teleportObject, Action? ActionComplete)
    {
        sfxPlayEvent.Play(soundOpen);
        if (skeleton != null) skeleton.AnimationState!.SetAnimation(0, animOpen, false).Completed += _ => skeleton.ClearState();
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return Wait.Seconds(timeGateTeleport);
            // Looked up anew after the wait. Without an ITeleport this step is skipped, but the
            // callback still comes.
            teleportObject.GetComponent<ITeleport>()?.FinishTeleport(ETypeTeleport.Door, 0, ETypePortalDirection.Right);
            yield return Wait.Seconds(timeWaitMove);
            ActionComplete?.Invoke();
        }
    }
}
