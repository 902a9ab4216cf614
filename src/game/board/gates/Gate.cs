/*
 * Moves one object between a closed and an open place, as way in or way out. OnCreated wires it by
 * gateDirection: an exit opens after a win and follows the chase events, an entrance closes when
 * the player reaches the pin map. OnStarted works out both places, which every later move relies
 * on, and an entrance then begins open. Moves go through UseTheGate to the Slide routine; only the
 * chase jump sets the place directly.
 */
namespace Lavafall;

/// The gate of older levels, way in and way out in one class. It slides at a steady speed and lands softly.
public class Gate : GameComponent
{
    const float TimeUntilExitOpens = 0.75f, SoftLanding = 0.2f;

    [Designer] GateDirection gateDirection;
    [Designer] float moveSpeed = 4;
    [Designer] bool isPreventAutoScalingAndPositioning;
    /// Floors and ceilings.
    [Designer] LayerMask layerRaycast;
    /// Where a gate that lies on its side opens to. Upright ones open upwards.
    [Designer] Vector2 gateEndPosition;
    [Designer] SceneObject? breakGateFx;
    [Designer] Audio? soundGate;
    [Designer] Audio? soundPunchGate;
    [Designer] ScriptableEventAudio sfxPlayEvent;
    [Designer] ScriptableEventNoParam winEvent;
    [Designer] ScriptableEventNoParam playerReachedPinMapEvent;

    Vector3 openPosition, closePosition;
    Collider body;
    bool isGateMoving;

    public void Open() => UseTheGate(true);
    public void Break() => SceneObject.SetActive(false);
    public void CloseExitGate() => UseTheGate(false);
    public void CloseEntranceGate() => UseTheGate(false);
    /// <summary>
    /// Jumps there at once, with no slide and no sound.
    /// </summary>
    public void SetExitGateChaseLevel() => Transform.Position = openPosition;
    public void OpenExitGate() => After(TimeUntilExitOpens, Open);
    public void Vibrate() => Transform.RattleSoon(() => sfxPlayEvent.Play(soundPunchGate));

    public virtual void UseTheGate(bool isOpen)
    {
        // A request that comes during a slide is dropped, not kept for later.
        if (!isGateMoving && IsActiveAndEnabled) StartRoutine(Slide(isOpen));
    }

    protected override void OnCreated()
    {
        body = Need<Collider>();
        if (gateDirection == GateDirection.Exit)
        {
            Listen(winEvent, OpenExitGate);
            EnemyChaseController.setExitGateChaseLevelEvent += SetExitGateChaseLevel;
            EnemyChaseController.closeExitGateEvent += CloseExitGate;
        }
        else Listen(playerReachedPinMapEvent, CloseEntranceGate);
    }

    /// All walls stand by now.
    protected override void OnStarted()
    {
        if (Transform.LocalEulerAngles.Z == 0)
        {
            var picture = SceneObject.GetComponentInChildren<SpriteRenderer>()!;
            if (!isPreventAutoScalingAndPositioning)
                Transform.FitBetweenFloorAndCeiling(picture.Bounds.Height, layerRaycast);
            // For an upright gate this replaces the designer's value. The height is read after the
            // fitting, which may have changed the scale.
            gateEndPosition = Transform.Position2D + new Vector2(0, picture.Bounds.Height);
        }
        (closePosition, openPosition) = (Transform.Position, new(gateEndPosition, 0));
        Transform.PutBeside(breakGateFx);
        // This has to wait until the place it stood in has been kept as the closed one.
        if (gateDirection == GateDirection.Entrance) Transform.Position = openPosition;
    }

    /// <summary>
    /// Break shows its effect by way of this call, because it switches the object off.
    /// </summary>
    protected override void OnDisabled() => breakGateFx.Alive()?.SetActive(true);

    protected override void OnDestroyed()
    {
        // Removing a handler that was never added does nothing, so an entrance can run this too.
        EnemyChaseController.setExitGateChaseLevelEvent -= SetExitGateChaseLevel;
        EnemyChaseController.closeExitGateEvent -= CloseExitGate;
    }

    /// The king is thrown at it.
    protected override void OnContactEnter(Contact contact)
    {
        if (contact.SceneObject.GetComponentInParent<KingCharacter>() is { State: ECharacterState.LOSE }) Break();
    }

    IEnumerator Slide(bool isOpen)
    {
        isGateMoving = true;
        sfxPlayEvent.Play(soundGate);
        body.Enabled = false;
        var target = new Vector3((isOpen ? openPosition : closePosition).XY(), Transform.Position.Z);
        while (isOpen ? Transform.Position.Y < target.Y : Transform.Position.Y > target.Y)
        {
            var way = target - Transform.Position;
            var step = Vector3.Normalize(way) * moveSpeed * Time.Delta;
            // With 0.05 to go and a step of 0.08 it moves only 0.016 a frame until it passes the
            // target, and is then set exactly on it.
            Transform.Position += Math.Abs(way.Y) <= Math.Abs(step.Y) ? step * SoftLanding : step;
            yield return null;
        }
        Transform.Position = target;
        body.Enabled = true;
        isGateMoving = false;
    }
}

public enum GateDirection { Entrance, Exit }
