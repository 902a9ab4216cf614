/*
 * Keeps the king walking by a routine that renews his pace about ten times a second, and now and
 * then compares his place with the last one. His death and the win both stop it through `pushing`,
 * which stays null until the first start.
 */
namespace Lavafall;

/// Pushes the king on, and makes him jump when he is stuck. It begins when somebody calls StartCheckingObstacle, and
/// ends with a win, or with him.
public sealed class CharacterJumpOverObstacle : GameComponent
{
    const float TimeBetweenLooks = 0.1f;

    [Designer] RigidBody characterRigidbody2D;
    [Designer] KingCharacterState kingCharacterState;
    [Designer] ScriptableEventNoParam winLevelEvent;
    /// To the left when it is negative.
    [Designer] float velocityX;
    [Designer] Vector2 jumpForce;
    [Designer] float durationCheckStuck;
    [Designer] float stuckThreshold;

    Figure king;
    RoutineHandle? pushing;

    public void StartCheckingObstacle() => pushing = StartRoutine(Push());

    protected override void OnCreated()
    {
        king = characterRigidbody2D.SceneObject.Need<Figure>();
        king.HasDied += () => pushing?.Stop();
        Listen(winLevelEvent, OnWinLevel);
        ContainerRock.startCharacterCheckingObstacleEvent += StartCheckingObstacle;
    }

    /// <summary>
    /// The event is static, so without this it would go on calling a component whose board is gone.
    /// </summary>
    protected override void OnDestroyed() => ContainerRock.startCharacterCheckingObstacleEvent -= StartCheckingObstacle;

    void OnWinLevel()
    {
        if (pushing == null) return;
        pushing.Stop();
        characterRigidbody2D.Velocity = default;
    }

    IEnumerator Push()
    {
        var wait = Wait.Seconds(TimeBetweenLooks);
        var last = Transform.Position.X;
        for (var elapsed = 0f; ; elapsed += TimeBetweenLooks)
        {
            var now = Transform.Position.X;
            king.Walk(velocityX);
            // With durationCheckStuck at 0.25 the first check comes on the fourth look (0, 0.1,
            // 0.2, 0.3), later ones on every third. It compares with the look just before, so
            // stuckThreshold is the way made in about 0.1 seconds, not since the last check.
            if (elapsed > durationCheckStuck)
            {
                if (Math.Abs(now - last) < stuckThreshold) Jump();
                elapsed = 0;
            }
            last = now;
            yield return wait;
        }
    }

    void Jump()
    {
        king.Jump(jumpForce);
        kingCharacterState.PlayJump(kingCharacterState.PlayMove);
    }
}
