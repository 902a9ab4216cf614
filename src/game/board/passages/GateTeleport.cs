/*
 * Sends a traveller to destinationGate in a timed routine, or raises winLevelEvent if isGateEnd is
 * set. OnTriggerEnter puts him on the prepare list here and on the done list of the other gate, so
 * that arriving there doesn't send him straight back. TelePort then draws him in, moves him across
 * and lets him out. Without a destination nobody travels, so it has to be set by the designer or
 * by SetDestinationGate before he comes.
 */
namespace Lavafall;

/// A magic gate that sends the hero to its twin, or out of the level. He may come back once he has stepped out of the
/// gate at which he arrived.
public sealed class GateTeleport : GameComponent
{
    /// He is drawn into it, and steps out of the other one.
    const float TimeUntilHeGoes = 0.1f, TimeToGo = 0.3f, TimeToStepAside = 2;

    static readonly Vector3 middle = new(0, PortalTeleportablity.Middle, 0);

    [Designer] GateTeleport? destinationGate;
    /// Whoever enters has won.
    [Designer] bool isGateEnd;
    /// Where travellers arrive.
    [Designer] Transform posTeleport;
    [Designer] string animOpen = "open";
    /// What it does between travellers, if anything.
    [Designer] string animIdle = "";
    [Designer] Audio? soundTeleport;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventNoParam winLevelEvent;

    /// <summary>
    /// Who is on his way here or has just arrived: while he is listed, this gate doesn't send him
    /// on.
    /// </summary>
    readonly List<ITeleport> listObjectWaitTeleportDone = [];
    /// <summary>
    /// Who is being sent from here. It keeps a second touch from starting a second trip while the
    /// gate is still opening.
    /// </summary>
    readonly List<ITeleport> listObjectWaitTeleportPrepare = [];
    SkeletalAnimation skeleton;
    bool isCallWinLevel;

    public Vector3 PositionTeleport => posTeleport.Position;
    public Vector3 DestinationPosition => destinationGate!.PositionTeleport;

    public void SetDestinationGate(GateTeleport destinationGate) => this.destinationGate = destinationGate;

    /// Somebody is on the way here.
    public void SetWaitTeleportDone(SceneObject teleporter)
    {
        if (teleporter.GetComponentInParent<ITeleport>() is not { } traveller) return;
        listObjectWaitTeleportDone.Add(traveller);
        // Counted from when he enters the other gate, not from his arrival. The way takes 0.1 +
        // 0.3 seconds, so about 1.6 of the 2 are left to him here; leaving the trigger takes him
        // off sooner.
        After(TimeToStepAside, () => listObjectWaitTeleportDone.Remove(traveller));
    }

    public void PlayAnimTelePort(Action? actionComplete)
    {
        skeleton.AnimationState!.SetAnimation(0, animOpen, false);
        After(skeleton.Duration(animOpen), () =>
        {
            // At rest again before the callback runs, so whatever the callback plays isn't
            // overwritten.
            Rest();
            actionComplete?.Invoke();
        });
    }

    protected override void OnCreated() => skeleton = Need<SkeletalAnimation>();

    protected override void OnStarted() => Rest();

    protected override void OnTriggerEnter(Collider other)
    {
        // What rising lava has reached burns like it.
        if (other.SceneObject.Layer == BoardLayers.Fire && other.SceneObject.GetComponentInParent<LavaShapeController>() != null)
            SceneObject.Layer = BoardLayers.Fire;
        if (isGateEnd) Win();
        else if (IsPlayer(other) && destinationGate != null
            && other.SceneObject.GetComponentInParent<ITeleport>() is { } traveller
            && !listObjectWaitTeleportDone.Contains(traveller) && !listObjectWaitTeleportPrepare.Contains(traveller))
        {
            // Both lists are filled before the routine starts, as he must be known at the other
            // gate before he is set down in its trigger.
            listObjectWaitTeleportPrepare.Add(traveller);
            destinationGate.SetWaitTeleportDone(traveller.TeleportObject);
            StartRoutine(TelePort(traveller, destinationGate));
        }
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (IsPlayer(other) && other.SceneObject.GetComponentInParent<ITeleport>() is { } traveller)
            listObjectWaitTeleportDone.Remove(traveller);
    }

    static bool IsPlayer(Collider other) => Layers.Name(other.SceneObject.Layer) == "Player";

    void Win()
    {
        // The trigger may be entered many times, but the win is raised once.
        if (isCallWinLevel) return;
        isCallWinLevel = true;
        winLevelEvent.Raise();
    }

    IEnumerator TelePort(ITeleport traveller, GateTeleport destination)
    {
        sfxPlayEvent.Play(soundTeleport);
        // He comes off the list when the opening animation ends, however long that is, and not
        // when the trip does.
        PlayAnimTelePort(() => listObjectWaitTeleportPrepare.Remove(traveller));
        yield return Wait.Seconds(TimeUntilHeGoes);
        // He may be gone after any wait, so each step asks again. If he is, the other gate still
        // opens, but nobody is moved.
        if (traveller.Alive() is { } leaving)
        {
            leaving.PrepareTeleport(ETypeTeleport.Portal, TimeToGo);
            Tween.Position(leaving.TeleportObject.Transform, PositionTeleport + middle, TimeToGo);
        }
        yield return Wait.Seconds(TimeToGo);
        if (!destination.isGateEnd) destination.PlayAnimTelePort(null);
        if (traveller.Alive() is not { } arriving) yield break;
        arriving.TeleportObject.Transform.Position = destination.PositionTeleport + middle;
        arriving.FinishTeleport(ETypeTeleport.Portal, TimeToGo, ETypePortalDirection.Right);
    }

    void Rest()
    {
        // An empty animIdle means no idle animation: the skeleton's state is cleared instead of
        // looping one.
        if (animIdle == "") skeleton.ClearState();
        else skeleton.AnimationState!.SetAnimation(0, animIdle, true);
    }
}
