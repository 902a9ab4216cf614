/*
 * Carries whatever has an ITeleport to the destination portal, and shows a sign to fluids that
 * have none. OnTriggerEnter lists the traveller here and at the destination, then TelePort draws
 * him to posTeleport, sets him down at the other portal and finishes there. Nothing is taken off
 * either list, so nobody who has entered here or was sent here is taken again. Without a
 * destination, everything that enters is ignored.
 */
namespace Lavafall;

/// A hole in the air, with another one elsewhere. Whatever can travel falls in here and out there, once.
public sealed class PortalTeleport : GameComponent
{
    /// Coins fall through in dozens.
    const float SecondsBetweenSounds = 0.15f;

    const float SecondsOfRefusal = 2;

    [Designer] PortalTeleport? destination;
    /// Where travellers go in and come out.
    [Designer] Transform posTeleport;
    [Designer] float timePortalPrepare = 0.3f;
    [Designer] float timePortalFinish = 0.3f;
    /// The way out of this portal.
    [Designer] ETypePortalDirection portalDirection;
    [Designer] ParticleSystem? fx;
    /// Shown when something comes that can't travel.
    [Designer] SceneObject? refusal;
    [Designer] Audio? soundTeleport;
    [Designer] ScriptableEventAudio sfxPlayEvent;

    readonly List<ITeleport> listObjectWaitTeleportDone = [];
    readonly List<ITeleport> listObjectWaitTeleportPrepare = [];
    float nextSound;

    public Vector3 PositionTeleport => posTeleport.Position;
    public Vector3 DestinationPosition => destination!.PositionTeleport;
    public ETypePortalDirection Direction => portalDirection;

    public void SetDestination(PortalTeleport destination) => this.destination = destination;

    /// Somebody is on the way here, and won't go back.
    public void SetWaitTeleportDone(SceneObject teleporter)
    {
        if (teleporter.GetComponentInParent<ITeleport>() is { } traveller) listObjectWaitTeleportDone.Add(traveller);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (destination == null) return;
        if (other.SceneObject.GetComponentInParent<ITeleport>() is not { } traveller)
        {
            if (other.GetComponent<IFluid>() != null) Refuse();
            return;
        }
        if (listObjectWaitTeleportDone.Contains(traveller) || listObjectWaitTeleportPrepare.Contains(traveller)) return;
        // Listed before he moves, because another collider of the same traveller may enter while
        // he is being drawn in.
        listObjectWaitTeleportPrepare.Add(traveller);
        destination.SetWaitTeleportDone(traveller.TeleportObject);
        TelePort(traveller, destination);
    }

    void TelePort(ITeleport traveller, PortalTeleport to)
    {
        if (traveller.TeleportObject.GetComponent<KingCharacter>() is { CanTeleport: false }) return;
        Welcome();
        traveller.PrepareTeleport(ETypeTeleport.Portal, timePortalPrepare);
        // The tween lasts as long as the time given to PrepareTeleport, so he has reached the
        // middle when he is moved across.
        Tween.Position(traveller.TeleportObject.Transform, PositionTeleport, timePortalPrepare).OnComplete(() =>
        {
            traveller.TeleportObject.Transform.Position = to.PositionTeleport;
            // The way out is that of the portal he leaves by, not of this one.
            traveller.FinishTeleport(ETypeTeleport.Portal, timePortalFinish, to.Direction);
            to.Welcome();
        });
    }

    void Refuse()
    {
        // A sign already shown is left alone, so its time runs from the first touch: fluid at 0
        // and at 1.5 seconds still hides it at 2.
        if (refusal is not { IsDestroyed: false, ActiveSelf: false } sign) return;
        sign.SetActive(true);
        After(SecondsOfRefusal, () => sign.SetActive(false));
    }

    void Welcome()
    {
        fx.Alive()?.Play();
        // The effect plays for each traveller, the sound only after a pause. A coin 0.1 seconds
        // after the last sound is silent and doesn't prolong the pause. Each portal keeps its own
        // time.
        if (Time.Now < nextSound) return;
        nextSound = Time.Now + SecondsBetweenSounds;
        sfxPlayEvent.Play(soundTeleport);
    }
}
