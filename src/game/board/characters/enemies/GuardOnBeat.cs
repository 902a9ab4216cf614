namespace Lavafall;

/// Walks a guard up and down his beat, with rests in between. He jumps over what is low, turns where he can't, and cares
/// for nobody until the end of the level.
public sealed class EnemySentielAI : GameComponent
{
    /// The ends of his beat, in the world.
    [Designer] float poistionXStart = -5;
    [Designer] float positionXEnd = 5;
    [Designer] float timeIdleMin = 2;
    [Designer] float timeIdleMax = 5;
    [Designer] float timeMoveMin = 3;
    [Designer] float timeMoveMax = 8;
    [Designer] bool isStartIdle = true;
    [Designer] float speedMove = 2;
    /// Left out, pins and walls.
    [Designer] LayerMask lmObstacleObject;
    /// How far ahead he looks.
    [Designer] float offsetCheckObstacle = 0.8f;
    [Designer] float obstacleObjectHighCanJump = 1;
    /// For each unit of his weight, in each step in which something low is before him.
    [Designer] Vector2 jumpForce = new(1, 70);

    Character character;
    RigidBody body;
    WayAhead way;
    bool isWalking, isOver;
    float timeRandomIdle, timeRandomMove;

    protected override void OnCreated()
    {
        (character, body) = (Need<Character>(), Need<RigidBody>());
        if (lmObstacleObject == default) lmObstacleObject = Layers.Mask("Pin", "Ground");
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowEndGamePopup), End);
    }

    protected override void OnStarted()
    {
        way = new(character, offsetCheckObstacle, lmObstacleObject);
        character.SetNotCheckUpdate();
        Go(!isStartIdle);
    }

    protected override void FixedTick()
    {
        if (isOver || character.State is not (ECharacterState.IDLE or ECharacterState.MOVE)) return;
        timeRandomIdle -= Time.FixedDelta;
        timeRandomMove -= Time.FixedDelta;
        if ((isWalking ? timeRandomMove : timeRandomIdle) <= 0) Go(!isWalking);
        if (isWalking) Walk();
    }

    void Go(bool walks)
    {
        isWalking = walks;
        timeRandomIdle = Dice.Range(timeIdleMin, timeIdleMax);
        timeRandomMove = Dice.Range(timeMoveMin, timeMoveMax);
        if (walks) character.Run();
        else
        {
            character.Walk(0);
            character.Idle(true);
        }
    }

    void Walk()
    {
        var at = Transform.Position2D;
        var knees = at + new Vector2(0, obstacleObjectHighCanJump);
        var (isLow, isHigh) = (way.IsBlocked(at), way.IsBlocked(knees));
        if (isHigh && way.IsBlockedBehind(knees))
        {
            character.Walk(0);
            return;
        }
        if (isHigh) character.Flip();
        else if (at.X < poistionXStart) character.Face(true);
        else if (at.X > positionXEnd) character.Face(false);
        var ahead = character.Ahead.X;
        if (isLow && !isHigh) character.Jump(jumpForce * new Vector2(ahead, 1) * body.Mass);
        else character.Walk(speedMove * ahead);
    }

    void End()
    {
        isOver = true;
        Go(walks: false);
    }
}
