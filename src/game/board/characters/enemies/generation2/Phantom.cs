namespace Lavafall;

/// He doesn't die where he stands: he turns round and is swept off the board.
public sealed class Phantom : EnemyCharater
{
    const float TimeToTurn = 1, TimeToLeave = 4, FarAway = 14;

    protected override void AfterLose()
    {
        TellDeath();
        After(TimeToTurn, Leave);
    }

    /// Through everything in his way.
    void Leave()
    {
        Turn();
        if (GetComponent<RigidBody>() is { } body) body.Simulated = false;
        Tween.PositionX(Transform, IsRight ? FarAway : -FarAway, TimeToLeave);
    }
}
