using System.Linq;

namespace Orvane.LevelSystem;

/// The eye on the level. It rests while the player thinks, goes near the hero when a level has ended, and can follow
/// somebody who runs away. A new level or a cut-scene finds it in its place again.
public class CamFollow : GameComponent
{
    const float FollowSeconds = 0.7f, FollowPause = 0.01f;

    /// After a loss, until his arms go up.
    const float SecondsToRejoice = 0.1f;

    [Designer] ScriptableEventNoParam showPopupWinEvent;
    [Designer] ScriptableEventNoParam showPopupLoseEvent;
    [Designer] ScriptableEventNoParam closePuzzleStoryPopupEvent;
    [Designer] ScriptableEventNoParam setDefaultCameraEvent;
    [Designer] ScriptableEventNoParam cutSceneEvent;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] FloatVariable zoomCameraSizeSO;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] CharacterRuntimeSetSO characterRuntime;
    [Designer] BoolVariable isChestPuzzleInLevel;
    /// Whoever is steered is followed to his end.
    [Designer] BoolVariable isInLevelPlatformer;
    [Designer] float duration = 1;
    [Designer] Vector3 camPositionDefault;
    [Designer] float camSizeDefault = Camera.RestingSize;
    [Designer] float offsetY = 0.3f;
    [Designer] float offCamSize = 1;
    /// So much nearer than to a loss: he and what he has won fill the picture.
    [Designer] float nearerToVictory = 2;
    /// What it sees below the floor of a board.
    [Designer] float airBelow = 1.2f;
    /// From somebody's middle to the edge.
    [Designer] float airBeside = 1.3f;
    [Designer] Round round;

    Camera mainCamera;
    RoutineHandle? follow;
    Tween lean;
    Vector2 leanedTo;
    float leaning;
    bool isCameraZooming, hasSeenLoss;

    protected override void OnStarted()
    {
        mainCamera = Need<Camera>();
        Listen(showPopupWinEvent, OnCheckWinPopup);
        Listen(showPopupLoseEvent, closePuzzleStoryPopupEvent, OnShowPopup);
        Listen(setDefaultCameraEvent, cutSceneEvent, SetDefault);
        Listen(loseLevelEvent, OnLost);
        Player.moveCameraHorizontallyEvent += MoveCameraHorizontally;
        LevelEnemyChase.timeRunOutEvent += StartFollowEnemy;
    }

    protected override void OnDestroyed()
    {
        Player.moveCameraHorizontallyEvent -= MoveCameraHorizontally;
        LevelEnemyChase.timeRunOutEvent -= StartFollowEnemy;
    }

    /// On a road the eye makes room for whoever rejoices before he throws up his arms.
    void OnLost()
    {
        StopFollow();
        After(SecondsToRejoice, () =>
        {
            if (IsLostOnRoad) OnShowPopup();
        });
    }

    /// A road goes on beyond the resting view, and so does the scenery: whoever rejoices at its edge is seen whole.
    bool IsLostOnRoad => round.IsLost && !WholeView.IsAll && HeadRoom.All.Exists(static figure => figure.Rejoices);

    public void OnCheckWinPopup()
    {
        if (!isChestPuzzleInLevel.Value) OnShowPopup();
        else if (playerRuntime.KingCharacter is { } king) LeanTo(VictoryOf(king.SceneObject));
    }

    /// At what has decided a lost level, or who and what a victory is about; else between the king and whoever is with him, if that
    /// cuts off neither.
    public void OnShowPopup()
    {
        // One look is enough: a second one would go back and forth.
        if (round.IsLost && (isInLevelPlatformer.Value || hasSeenLoss)) return;
        hasSeenLoss = round.IsLost;
        var king = playerRuntime.KingCharacter;
        var hasFallen = king?.LoseType == ECharacterDieReason.DeathZone;
        if (round.IsWon && Hero is { } winner) StartZoom(VictoryOf(winner.SceneObject));
        else if (king == null) StartZoom((Hero ?? Runtime.Current.Scenes.FindFirst<BoxCheckWin>()?.Transform)?.Position2D ?? Vector2.Zero);
        else if (round.IsLost && !hasFallen && Runtime.Current.Scenes.FindFirst<LossPhoto>() is { Subject: { } subject }) StartZoom(subject);
        else if (characterRuntime.Items is [var other, ..])
        {
            var half = (other.PositionCenter().X - king.PositionCenter().X) / 2;
            var fits = MathF.Abs(half) < HalfWidth(NearSize) - airBeside;
            StartZoom(king.PositionCenter().XY() + new Vector2(fits ? half : 0, 0));
        }
        else if (!hasFallen) StartZoom(king.PositionCenter().XY());
    }

    /// As near as all that matters allows.
    (Vector2 Point, float Size) VictoryOf(SceneObject hero)
    {
        var near = new Vector2(HalfWidth(NearSize), NearSize) * 2;
        var all = PhotoFrame.Gather(PhotoSubjects.OfVictory(hero), near, largest: camSizeDefault / NearSize);
        return Uncut(all.Center, NearSize * MathF.Max(1, PhotoFrame.Scale(all, near)), all.Width / 2);
    }

    /// As near to this view as it can go without an edge through anybody, and with all that lies so far to both sides of its middle.
    (Vector2 Point, float Size) Uncut(Vector2 point, float size, float beside)
    {
        var start = WithoutEdges((point, size));
        var look = new ClosingLook(Transform.Position.X, camSizeDefault, HalfWidth(1), IsLostOnRoad);
        var (first, last) = (point.X - beside, point.X + beside);
        // A road lets the eye go far aside, but not away from him.
        if (IsLostOnRoad && Hero is { } hero) (first, last) = (MathF.Min(first, hero.Position.X - airBeside), MathF.Max(last, hero.Position.X + airBeside));
        var (x, whole) = look.Near(start.Point, start.Size, first, last);
        return (new(x, WithoutEdges((point, whole)).Point.Y), whole);
    }

    Transform? Hero => playerRuntime.KingCharacter.Alive()?.Transform ?? playerRuntime.Hero.Alive();

    float NearSize => zoomCameraSizeSO.Value + offCamSize - (round.IsWon ? nearerToVictory : 0);

    float HalfWidth(float size) => size * mainCamera.Distance * ViewFit.Width / ViewFit.Height;

    public void SetDefault()
    {
        StopFollow();
        Tween.StopAll(Transform);             // also what others do to it: a blast may still shake it
        Tween.StopAll(mainCamera);
        isCameraZooming = hasSeenLoss = false;
        lean.Stop();
        mainCamera.Lean(default, leaning = 0);
        Transform.Position = camPositionDefault;
        mainCamera.Size = camSizeDefault;
    }

    public void StartFollowEnemy(Transform enemy, float camZoomSize) => StartFollow(enemy, camZoomSize, 1, 0.05f);

    public void StartFollowCharacter(Transform character, float camZoomSize, Vector2 offSet) =>
        StartFollow(character, camZoomSize, offSet.X, 0.2f);

    public void StopFollow()
    {
        follow?.Stop();
        follow = null;
    }

    public void MoveCameraHorizontally(float endPositionX, float duration) =>
        Tween.PositionX(Transform, endPositionX, duration);

    void StartZoom(Vector2 point) => StartZoom(Uncut(point, NearSize, airBeside));

    void StartZoom((Vector2 Point, float Size) view)
    {
        if (isCameraZooming) return;
        isCameraZooming = true;
        StopFollow();
        GetComponent<CamFollowMultiPhaseLevel>()?.ResetDataAll();
        var (point, size) = view;
        if (leaning > 0) Lean(leanedTo, 0);
        Tween.CameraSize(mainCamera, size, duration);
        Tween.Position(Transform, new(point, Transform.Position.Z), duration)
            .OnComplete(() => isCameraZooming = false);
    }

    /// Until the story of a chest has been told, the eye keeps its place. Only the picture comes nearer.
    void LeanTo((Vector2 Point, float Size) view)
    {
        var (point, size) = view;
        var share = 1 - size / mainCamera.Size;
        if (share > 0) Lean(Transform.Position2D + (point - Transform.Position2D) / share, share);
    }

    void Lean(Vector2 to, float share)
    {
        leanedTo = to;
        lean.Stop();
        lean = Tween.Custom(leaning, share, duration, now => mainCamera.Lean(to, leaning = now), this);
    }

    (Vector2 Point, float Size) WithoutEdges((Vector2 Point, float Size) view)
    {
        var (point, size) = (view.Point, MathF.Min(view.Size, camSizeDefault));
        // Nothing is seen that the resting view leaves out at its sides.
        var (x, aside) = (Transform.Position.X, HalfWidth(MathF.Max(camSizeDefault - size, 0)));
        point.X = Math.Clamp(point.X, x - aside, x + aside);
        point.Y -= offsetY;
        // Some hang in the air over those who stand below them: it doesn't rise over the resting view for that.
        point.Y = MathF.Min(point.Y, Transform.Position.Y + MathF.Max(camSizeDefault - size, 0));
        // Below the resting view no scenery is seen, and little below the floor of a board, unless it hangs over the hero.
        var lowest = Transform.Position.Y + MathF.Min(size - camSizeDefault, 0);
        var isInPlace = Runtime.Current.Scenes.FindFirst<BackdropRenderer>() is { IsGround: true };
        if (!isInPlace && Runtime.Current.Scenes.FindAll<Walls>() is { Count: > 0 } walls && walls.Min(static wall => wall.Lowest) is var floor
            && !(Hero?.Position.Y < floor)) lowest = MathF.Max(lowest, floor - airBelow + size);
        point.Y = MathF.Max(point.Y, lowest);
        return (point, size);
    }

    void StartFollow(Transform target, float size, float offset, float approach)
    {
        StopFollow();
        follow = StartRoutine(Follow(target, size, offset, approach));
    }

    /// Glides in from the right, then sticks to the target for as long as it exists.
    IEnumerator Follow(Transform target, float size, float offset, float approach)
    {
        Tween.CameraSize(mainCamera, size, FollowSeconds);
        if (playerRuntime.KingCharacter is { } king)
            Tween.PositionY(Transform, WithoutEdges((king.Transform.Position2D, size)).Point.Y, FollowSeconds);
        yield return Wait.Seconds(FollowPause);
        var hasJoined = false;
        while (target != null)
        {
            var way = target.Position.X + offset - Transform.Position.X;
            hasJoined |= way >= 0;
            Transform.Position += new Vector3(hasJoined ? way : way * approach, 0, 0);
            yield return Wait.Seconds(FollowPause);
        }
    }
}
