namespace Lavafall;

/// Brings the king to his place before play begins, with the camera. Some levels show a wanted poster first; then he
/// waits until it is closed. He begins before the first picture of the level.
public sealed class KingCharacterMovementBeforeLevel : GameComponent
{
    const float TimeForPoster = 0.2f, NearSize = 6, FarSize = Camera.RestingSize;

    /// He walks in. Otherwise he stands in his place at once.
    [Designer] bool isTransition;
    /// Somebody else tells when play begins.
    [Designer] bool isDoNothingWhenNotTransition;
    [Designer] ETypeMoveBeforeLevel typeMove;
    [Designer] DoorTeleportStart? door;
    [Designer] bool isZoomCam;
    [Designer] float moveDistance = 8;
    [Designer] float moveTime = 1;
    [Designer] List<NoteTransition> listVectorMove = [];
    [Designer] bool isWaitWantedPopup;
    /// The first frames of a level are slow; he waits them out.
    [Designer] FloatConstant delayTimeBeforeLevelForAntiLag;
    [Designer] BoolVariable isLevelTransition;

    Tween walk;
    KingCharacter king;
    RigidBody body;
    Camera? camera;
    Vector3 defaultPosition, camDefaultPosition;
    bool isShowWanted, isPosterDone, isOnTheBoard, isWalking;

    /// Before the level starts: its board may have to hide.
    protected override void OnCreated() => isLevelTransition.Value = isTransition;

    protected override void OnStarted()
    {
        king = Need<KingCharacter>();
        body = Need<RigidBody>();
        camera = Camera.Main;
        defaultPosition = Transform.Position;
        camDefaultPosition = camera == null ? default : camera.Transform.Position;
        isPosterDone = !isWaitWantedPopup;
        if (isTransition)
        {
            SetStartPosition();
            if (isWaitWantedPopup) WaitForPoster();
        }
        After(delayTimeBeforeLevelForAntiLag.Value, SetupMoveBeforeLevel);
    }

    protected override void OnDestroyed() => walk.Stop();

    void SetStartPosition()
    {
        body.Simulated = false;                     // there may be no floor yet, and walls in the way
        switch (typeMove)
        {
            case ETypeMoveBeforeLevel.IsMoveListPosition:
                listVectorMove.Add(new() { positionMove = defaultPosition });
                Transform.Position = listVectorMove[0].positionMove;
                break;
            case ETypeMoveBeforeLevel.IsFromDoor:
                Door.PrepareTeleport(SceneObject);
                break;
            default:
                Transform.Position -= new Vector3(king.IsRight() ? moveDistance : -moveDistance, 0, 0);
                break;
        }
        if (camera == null) return;
        var at = Transform.Position;
        camera.Transform.Position = new(at.X, isZoomCam ? at.Y - 1 : camDefaultPosition.Y, camDefaultPosition.Z);
        if (isZoomCam) camera.Size = NearSize;
    }

    void SetupMoveBeforeLevel()
    {
        if (!isTransition)
        {
            if (isDoNothingWhenNotTransition) return;
            king.Idle(true);
            EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel);
        }
        else if (typeMove == ETypeMoveBeforeLevel.IsFromDoor) Door.TelePort(SceneObject, BeOnTheBoard);
        else BeOnTheBoard();
    }

    void WaitForPoster()
    {
        if (typeMove != ETypeMoveBeforeLevel.IsFromDoor) isOnTheBoard = true;
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowWantedPopup), OnShowWantedPopup);
        Listen(EventDispatcher.Of(EventDispatcherName.OnHideWantedPopup), OnPosterDone);
        After(TimeForPoster, () =>
        {
            if (!isShowWanted) OnPosterDone();
        });
    }

    void OnShowWantedPopup() => isShowWanted = true;

    void OnPosterDone()
    {
        isPosterDone = true;
        MoveBeforeLevel();
    }

    void BeOnTheBoard()
    {
        isOnTheBoard = true;
        MoveBeforeLevel();
    }

    /// Once, when the poster is closed and the door has let him out.
    void MoveBeforeLevel()
    {
        if (isWalking || !isPosterDone || !isOnTheBoard) return;
        isWalking = true;
        EventDispatcher.Dispatch(EventDispatcherName.OnStartTransitionLevel);
        var duration = Walk();
        if (camera != null)
        {
            Tween.Position(camera.Transform, camDefaultPosition, (duration, Ease.Linear));
            if (isZoomCam)
                Tween.CameraSize(camera, FarSize, (duration, Ease.Linear));
        }
        After(duration, () =>
        {
            EventDispatcher.Dispatch(EventDispatcherName.OnFinishTransitionLevel);
            isLevelTransition.Value = false;
        });
    }

    /// Returns how long it takes.
    float Walk()
    {
        body.Simulated = false;
        var way = Sequence.Create();
        walk = way;
        var duration = moveTime;
        if (typeMove == ETypeMoveBeforeLevel.IsMoveListPosition)
        {
            WalkOn(listVectorMove[0].isSlide);
            duration = EntryWalk.Follow(way, Transform, listVectorMove, WalkOn);
        }
        else
        {
            way.Chain(Tween.Position(Transform, defaultPosition, (moveTime, Ease.Linear)));
            king.Move();
        }
        way.OnComplete(() =>
        {
            body.Simulated = true;
            king.CheckIdleOrMoveBeforeLevel();
        });
        return duration;
    }

    void WalkOn(bool isSlide)
    {
        if (!isSlide) king.Move();
    }

    DoorTeleportStart Door => door.Alive()
        ?? throw new InvalidOperationException($"{Name} comes from a door; name it in \"door\".");
}

public enum ETypeMoveBeforeLevel
{
    /// Along the ground, from behind his back.
    IsSimpleX,
    IsFromDoor,
    IsMoveListPosition,
}

/// A place on the king's way onto the board.
public class NoteTransition
{
    [Designer] public Vector3 positionMove;
    /// Seconds from here to the next place.
    [Designer] public float timeMove;
    /// He slides here instead of walking.
    [Designer] public bool isSlide;
}
