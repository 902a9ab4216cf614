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
    bool isMoveRight, isWalking, isOver;
    float timeRandomIdle, timeRandomMove;

    protected override void OnCreated()
    {
        (character, body) = (Need<Character>(), Need<RigidBody>());
        if (lmObstacleObject == default) lmObstacleObject = Layers.Mask("Pin", "Ground");
        Listen(EventDispatcher.Of(EventDispatcherName.OnShowEndGamePopup), End);
    }

    /// By now a mirrored level has turned him round.
    protected override void OnStarted()
    {
        isMoveRight = Transform.LocalScale.X > 0;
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
            body.Velocity = body.Velocity with { X = 0 };
            character.Idle(true);
        }
    }

    void Walk()
    {
        var at = Transform.Position2D;
        var facing = character.Ahead;
        var isLow = Physics.FindObstacle(at, facing, offsetCheckObstacle, lmObstacleObject, out _);
        var isHigh = Physics.FindObstacle(at + new Vector2(0, obstacleObjectHighCanJump), facing, offsetCheckObstacle,
            lmObstacleObject, out var wall);
        if (isHigh)
        {
            if (NarrowCell.Holds(at + new Vector2(0, obstacleObjectHighCanJump), facing, offsetCheckObstacle, lmObstacleObject))
            {
                body.Velocity = body.Velocity with { X = 0 };
                return;
            }
            if (character.CheckRight(wall.Point) == isMoveRight) isMoveRight = !isMoveRight;
        }
        else if (at.X < poistionXStart) isMoveRight = true;
        else if (at.X > positionXEnd) isMoveRight = false;

        character.Face(isMoveRight);
        if (isLow && !isHigh) body.AddForce(jumpForce * new Vector2(isMoveRight ? body.Mass : -body.Mass, body.Mass));
        else body.Velocity = body.Velocity with { X = isMoveRight ? speedMove : -speedMove };
    }

    void End()
    {
        isOver = true;
        Go(walks: false);
    }
}
