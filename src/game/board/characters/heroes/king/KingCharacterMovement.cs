namespace Lavafall;

/// The king's legs. From the moment he sets off he walks on in each fixed step: he jumps over what is low, and turns
/// round where he can't. Only something else to do stops him.
public sealed class KingCharacterMovement : GameComponent, ICamFollowTarget
{
    /// Who falls as fast has lost his footing: he doesn't run across a pit.
    const float Falling = 2;

    /// Who turns round so often on a way so long walks up and down, and wonders how to go on.
    const int TurnsToWonder = 2;
    const float WayToWonder = 2;

    const float DistanceFromBeam = 1.6f;

    /// On a step, beyond what he looks ahead.
    const float RoomToLand = 0.9f;

    /// Behind him. In less he would only run to and fro.
    const float RoomToTurn = 0.7f;

    /// Unarmed, he doesn't walk into an enemy, but stops before him. At this height he looks for him.
    const float DistanceFromEnemy = 0.9f, Waist = 0.6f;

    /// A stone that rises so far above his knees is no hurdle, also where it is round and his knees would pass: he who falls beside it
    /// would hop on the air.
    const float Boulder = 0.4f;

    /// No pin is thinner. One that hangs between his feet and his knees is only noticed when it has stopped him so long.
    const float Pin = 0.25f, TimeToNotice = 0.25f;

    /// Of his way, when nothing is in it.
    const float HardlyMoving = 0.2f;

    /// Upwards, over a stone that lies in his way.
    const float Hop = 6.5f;

    [Designer] float speedMove = 1.5f;
    [Designer] float speedRun = 1.5f;
    [Designer] LayerMask lmObstacleObject;
    /// How far ahead he looks.
    [Designer] float offsetCheckObstacle = 0.8f;
    [Designer] float obstacleObjectHighCanJump = 1;
    [Designer] Vector2 jumpForce;
    [Designer] ScriptableEventNoParam kingMoveFindTargetEvent;
    /// He stops at what is too high, instead of turning.
    [Designer] bool isNotChangeDirectionMoveWhenMeetObstacle;
    [Designer] ScriptableEventNoParam? kingStopFindTargetEvent;
    /// He waits before its beam until it is gone.
    [Designer] Laser? laser;

    KingCharacter? king;
    KingCharacterState look;
    RigidBody body;
    WayAhead way;
    Hurdle? hurdle;
    bool isMoveRight, isHeld;
    int turns;
    float placeOfTurn, lastX, stuckFor;

    public float SpeedMove => look.IsRunning ? speedRun : speedMove;

    /// He is on his way.
    public bool IsMoveFindTarget { get; set; }

    /// He has walked up and down, and found no way.
    internal bool Wonders => turns >= TurnsToWonder;

    /// Nothing before him is too high for him.
    internal bool IsWayFree => king is { } one && !way.IsBlocked(Knees(one));

    public void Init(KingCharacter king) => this.king = king;
    public void StopMoveFindTarget() => IsMoveFindTarget = false;
    public void SetDirectionMove(bool isMoveRight) => this.isMoveRight = isMoveRight;

    protected override void OnCreated()
    {
        (body, look) = (Need<RigidBody>(), Need<KingCharacterState>());
        Listen(kingMoveFindTargetEvent, SetOff);
    }

    /// By now a mirrored level has turned him round.
    protected override void OnStarted()
    {
        isMoveRight = Transform.LocalScale.X > 0;
        placeOfTurn = Transform.Position.X;
        way = new(Need<KingCharacter>(), offsetCheckObstacle, lmObstacleObject);
        if (Need<CharacterParts>().Feet?.GetComponent<Collider>() is { } feet) hurdle = new(feet);
    }

    protected override void FixedTick()
    {
        hurdle?.LeaveWhenPassed();
        // He who has got what he wants stands fast, also on coins that roll.
        if (king is { State: ECharacterState.COLLECT or ECharacterState.WIN }) king.Walk(0);
        if (king == null || !IsMoveFindTarget || king.IsTeleporting || !body.Simulated
            || king.State is not (ECharacterState.MOVE or ECharacterState.IDLE)) return;
        var knees = Knees(king);
        var isLow = way.IsBlocked(king.Bottom.Position2D, out var low) || IsStuck() && IsBelowKnees(king.Bottom.Position2D, knees.Y, out low);
        var isHigh = way.IsBlocked(knees) || isLow && IsBoulder(low.Collider, knees.Y);
        isHigh |= isLow && IsBoulderOnStep(knees);

        if (isHigh && isNotChangeDirectionMoveWhenMeetObstacle)
        {
            Stop(king);
            return;
        }
        var isBeamAhead = laser.Alive()?.Crosses(knees, knees + king.Ahead * DistanceFromBeam) == true;
        var isEnemyAhead = IsEnemyAhead(king);
        if ((isBeamAhead || isEnemyAhead) && !isHeld) GetComponent<FigureFace>()?.Show("alert");
        if (isBeamAhead || isEnemyAhead || isHigh && IsBlockedBehind(king, knees))
        {
            if (isHigh && LooksAtWall(knees)) king.Face(isMoveRight = !king.IsRight());
            Wait(king);
            return;
        }
        if (isHeld) king.Move();
        isHeld = false;
        if (isHigh && king.IsRight() == isMoveRight) TurnRound();
        king.Face(isMoveRight);
        var isHop = false;
        var isLoose = isLow && !isHigh && hurdle?.Take(low.Collider, out isHop) == true;
        if (isHop && isLoose) body.Velocity = body.Velocity with { Y = Hop };
        if (isLow && !isHigh && !isLoose) king.Jump(jumpForce);
        else
        {
            var speed = body.Velocity.Y < -Falling ? speedMove : SpeedMove;
            king.Walk(isMoveRight ? speed : -speed);
        }
    }

    /// He walks on the spot.
    bool IsStuck()
    {
        var x = Transform.Position.X;
        stuckFor = MathF.Abs(x - lastX) < SpeedMove * Time.Delta * HardlyMoving ? stuckFor + Time.Delta : 0;
        lastX = x;
        return stuckFor >= TimeToNotice;
    }

    bool IsBelowKnees(Vector2 eyes, float knees, out RayHit low)
    {
        for (; !way.IsBlocked(eyes, out low); eyes.Y += Pin)
            if (eyes.Y + Pin >= knees) return false;
        return true;
    }

    static bool IsBoulder(Collider thing, float knees) =>
        thing.SceneObject.Layer == BoardLayers.Stone && thing.Body is { Type: BodyType.Dynamic } && thing.Bounds.Max.Y > knees + Boulder;

    static bool IsEnemyAhead(KingCharacter king) => king.TypeAttackCharacter() == ETypeAttackCharacter.Player
        && Physics.FindObstacle(king.Bottom.Position2D + new Vector2(0, Waist), king.Ahead, DistanceFromEnemy, Layers.Mask("Enemy"), out _);

    Vector2 Knees(KingCharacter king) => king.Bottom.Position2D + new Vector2(0, obstacleObjectHighCanJump);

    /// It leaves no room to land behind a step: he would hop against it, and hang in the air.
    bool IsBoulderOnStep(Vector2 knees, bool isBehind = false) =>
        way.IsBlocked(knees, out var far, isBehind, RoomToLand) && IsBoulder(far.Collider, knees.Y);

    bool IsBlockedBehind(KingCharacter king, Vector2 knees) => way.IsBlocked(knees, out _, isBehind: true, RoomToTurn)
        || way.IsBlocked(king.Bottom.Position2D, out var low, isBehind: true)
        && (IsBoulder(low.Collider, knees.Y) || IsBoulderOnStep(knees, isBehind: true));

    /// Though behind him is a pin, which will go some day.
    bool LooksAtWall(Vector2 knees) => way.IsBlocked(knees, out var ahead) && ahead.Collider.SceneObject.Layer != BoardLayers.Pin
        && way.IsBlocked(knees, out var behind, isBehind: true, RoomToTurn) && behind.Collider.SceneObject.Layer == BoardLayers.Pin;

    void TurnRound()
    {
        isMoveRight = !isMoveRight;
        var here = Transform.Position.X;
        if (MathF.Abs(here - placeOfTurn) > WayToWonder && ++turns % TurnsToWonder == 0
            && GetComponent<FigureFace>() is { Mood: not "afraid" } face) face.Show("question");
        placeOfTurn = here;
    }

    /// Until a wall, a beam or an enemy is gone.
    void Wait(KingCharacter king)
    {
        king.Walk(0);
        if (!isHeld) king.Idle(false);
        isHeld = true;
    }

    void Stop(KingCharacter king)
    {
        kingStopFindTargetEvent.Alive()?.Raise();
        IsMoveFindTarget = false;
        king.Idle(true);
        king.SetPace(isRunning: false);
        king.Walk(Math.Clamp(body.Velocity.X, -SpeedMove, SpeedMove));
    }

    void SetOff()
    {
        if (king == null || king.TypeAttackCharacter() == ETypeAttackCharacter.PlayerPowerUp) return;
        if (king.State == ECharacterState.IDLE) king.Move();
        IsMoveFindTarget = true;
    }
}

/// Whom the camera may follow, and how fast he goes.
public interface ICamFollowTarget
{
    float SpeedMove { get; }
}
