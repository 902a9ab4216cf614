namespace Orvane.Match3;

/// The king's road past boards of gems. He sets off when the level starts, stops at what is in his way, and goes on
/// when a swap has opened it; the camera goes with him.
public sealed class LevelMatchMovePhaseController : GameComponent
{
    [Designer] KingCharacterCheckMoveWhenSwapMatch kingCharacterCheckMoveWhenSwapMatch;
    [Designer] KingCharacter kingCharacter;
    [Designer] ScriptableEventNoParam? eventPlayerStartMove;
    [Designer] ScriptableEventNoParam? kingMoveFindTargetEvent;
    /// The player has swapped something.
    [Designer] ScriptableEventNoParam? checkingPlayerMoveEvent;
    [Designer] ScriptableEventNoParam? kingStopFindTargetEvent;
    [Designer] float timeWaitStartMove = 1;
    /// How far the camera runs past the king who has stopped.
    [Designer] float distanceStopMoveCam = 2;
    /// Without it, the level doesn't begin here, and nothing is heard.
    [Designer] bool isStartPhase;
    /// Where the camera is at the start; the road leads from there to `posDirection`.
    [Designer] Transform targetCamStart;
    [Designer] Transform posDirection;
    [Designer] ScriptableEventSceneObject eventCamFollowTarget;
    [Designer] ScriptableEventVector2? eventStopCamFollow;
    [Designer] ScriptableEventFloat? eventSetCamPos;
    [Designer] ScriptableEventNoParam? eventRemoveCamActionImmediately;
    [Designer] ScriptableEventNoParam? loseEvent;
    [Designer] ScriptableEventNoParam? winEvent;
    [Designer] Round round;

    Tween _tween;

    /// +1 to the right, -1 to the left.
    int DirectionMove => targetCamStart.Position.X < posDirection.Position.X ? 1 : -1;

    protected override void OnStarted()
    {
        if (!isStartPhase) return;
        Listen(checkingPlayerMoveEvent, CheckMovePlayer);
        Listen(kingStopFindTargetEvent, CallStopMove);
        Listen(winEvent, loseEvent, CallStopImmediately);
        eventSetCamPos.Alive()?.Raise(targetCamStart.Position.X);
        eventCamFollowTarget.Raise(kingCharacter.SceneObject);
        _tween = Tween.Delay(timeWaitStartMove, () => kingMoveFindTargetEvent.Alive()?.Raise(), this);
    }

    protected override void OnDisabled()
    {
        eventSetCamPos.Alive()?.Raise(0);
        CallStopImmediately();
    }

    void CheckMovePlayer()
    {
        if (round.IsOpen) kingCharacterCheckMoveWhenSwapMatch.StartLoopCheckMove(GoOn);
    }

    void GoOn()
    {
        eventPlayerStartMove.Alive()?.Raise();
        eventCamFollowTarget.Raise(kingCharacter.SceneObject);
    }

    void CallStopMove()
    {
        if (round.IsOpen) eventStopCamFollow.Alive()?.Raise(new(distanceStopMoveCam, DirectionMove));
    }

    void CallStopImmediately()
    {
        _tween.Stop();
        eventRemoveCamActionImmediately.Alive()?.Raise();
    }
}
