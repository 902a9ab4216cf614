namespace Orvane.LevelSystem;

/// One of several boards along a road. When its key pins are out, the king walks on to the next board, which is bound to
/// `eventCompletedPhase`, and the camera goes with him.
public sealed class PhaseLevelController : GameComponent
{
    /// How far before its fence the king stops, at most.
    const float Reach = 3;
    /// How far before its fence a board may begin.
    const float BeforeFence = 1;
    /// The camera runs no further past a king who is held up on his way: what he needs lies around him.
    const float PastHeldUp = 1.5f;

    [Designer] List<PinNormal> pinKeyMovePlayers = [];
    [Designer] KingCharacter kingCharacter;
    [Designer] ScriptableEventNoParam? eventPlayerStartMove;
    [Designer] ScriptableEventNoParam? kingMoveFindTargetEvent;
    [Designer] ScriptableEventNoParam? pinKeyMoveEvent;
    [Designer] ScriptableEventNoParam? kingStopFindTargetEvent;
    [Designer] float timeWaitStartMove = 1;
    /// How far the camera runs past the king who has stopped.
    [Designer] float distanceStopMoveCam = 2;
    /// The level begins here.
    [Designer] bool isStartPhase;
    /// Where the camera is then.
    [Designer] Transform? targetCamStart;
    [Designer] ScriptableEventSceneObject? eventCamFollowTarget;
    [Designer] ScriptableEventFloat? eventStopCamFollow;
    [Designer] ScriptableEventFloat? eventSetCamPos;
    [Designer] ScriptableEventNoParam? eventRemoveCamActionImmediately;
    [Designer] readonly BoundCalls eventCompletedPhase = new();

    bool isRegistered, isKingThere;
    /// On his way to this board he has come to something that wasn't its fence, such as the wall of his shaft.
    bool isKingHeldUp;
    Tween _tween;

    /// He has come to the fence of this board.
    public bool IsKingHere => isRegistered && pinKeyMovePlayers.Exists(
        pin => pin != null && MathF.Abs(pin.Transform.Position.X - kingCharacter.Transform.Position.X) < Reach);

    /// What stands there is of no use until the king has come to this board.
    internal bool IsForLater(Vector2 place)
    {
        var fence = pinKeyMovePlayers.Find(static pin => pin != null);
        return fence != null && fence.Transform.Position.X - kingCharacter.Transform.Position.X > Reach
            && place.X > fence.Transform.Position.X - BeforeFence;
    }

    /// The level begins here, with the king in his place.
    internal void BeginInsteadOf(PhaseLevelController first)
    {
        first.isStartPhase = false;
        isStartPhase = isKingThere = true;
    }

    protected override void OnStarted()
    {
        if (!isStartPhase) return;
        Register();
        if (isKingThere) eventSetCamPos.Alive()?.Raise(kingCharacter.Transform.Position.X + distanceStopMoveCam);
        else if (targetCamStart != null) eventSetCamPos.Alive()?.Raise(targetCamStart.Position.X);
        eventCamFollowTarget.Alive()?.Raise(kingCharacter.SceneObject);
        _tween = Tween.Delay(timeWaitStartMove, () => kingMoveFindTargetEvent.Alive()?.Raise(), this);
    }

    protected override void OnDisabled()
    {
        _tween.Stop();
        UnRegister();
        eventRemoveCamActionImmediately.Alive()?.Raise();
    }

    /// It may also be a slider or an enemy that frees his way, and no pin.
    protected override void FixedTick()
    {
        if (!isKingHeldUp || !isRegistered && !IsLast || !kingCharacter.IsWayFree) return;
        isKingHeldUp = false;
        SendKing(isRunning: isRegistered);
    }

    /// From now on this board is the one that counts. In a wide window its fence may have been pulled from afar: then the king
    /// runs on, and there is no place before it to which he could come back.
    public void Register()
    {
        if (isRegistered) return;
        if (pinKeyMovePlayers.Count > 0 && IsFenceOpen)
        {
            Complete();
            return;
        }
        isRegistered = true;
        if (pinKeyMoveEvent is not null) pinKeyMoveEvent.OnRaised += CheckMovePlayer;
        if (kingStopFindTargetEvent is not null) kingStopFindTargetEvent.OnRaised += CallStopMove;
    }

    public void UnRegister()
    {
        if (!isRegistered) return;
        isRegistered = false;
        if (pinKeyMoveEvent is not null) pinKeyMoveEvent.OnRaised -= CheckMovePlayer;
        if (kingStopFindTargetEvent is not null) kingStopFindTargetEvent.OnRaised -= CallStopMove;
    }

    bool IsFenceOpen => pinKeyMovePlayers.TrueForAll(static pin => pin is not { IsMoved: false });

    void CheckMovePlayer()
    {
        if (!IsFenceOpen) return;
        SendKing(isRunning: !IsLast);
        Complete();
    }

    /// Behind the last fence something may still hold him up, and no board comes that would send him on.
    void Complete()
    {
        eventCompletedPhase.Invoke();
        UnRegister();
        if (IsLast) Listen(kingStopFindTargetEvent, CallStopMove);
    }

    bool IsLast => !eventCompletedPhase.Calls(nameof(Register));

    /// Between two boards there is nothing to do but to watch him.
    void SendKing(bool isRunning)
    {
        kingCharacter.SetPace(isRunning);
        eventPlayerStartMove.Alive()?.Raise();
        eventCamFollowTarget.Alive()?.Raise(kingCharacter.SceneObject);
    }

    void CallStopMove()
    {
        isKingHeldUp = !IsKingHere;
        eventStopCamFollow.Alive()?.Raise(isKingHeldUp && isRegistered ? MathF.Min(distanceStopMoveCam, PastHeldUp) : distanceStopMoveCam);
    }
}
