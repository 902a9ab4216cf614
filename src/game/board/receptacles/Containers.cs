namespace Lavafall;

// Receptacles that need no more than a few lines.

/// Arms the king with the hammer that fell into it.
public sealed class ContainerHammer : Container
{
    [Designer] PlayerRuntimeSetSO playerRuntimeSetSO;

    protected override void OnCompleteMoveBall(Ball ball) =>
        playerRuntimeSetSO.KingCharacter.Alive()?.SetWeapon(ETypeWeaponAttack.Hammer);
}

/// Collects a piece of the picture story.
public sealed class ContainerPuzzle : Container
{
    [Designer] float timeDelayWin = 0.5f;

    protected override void OnCompleteMoveBall(Ball ball)
    {
        ball.Rig.Simulated = false;
        if (ball is ImagePuzzleItem piece) piece.Collect();
        After(timeDelayWin, Complete);
    }
}

/// Counts, for scripts that want several items.
public sealed class ContainerMultiTarget : Container
{
    public int CountBallComplete { get; private set; }

    protected override void OnCompleteMoveBall(Ball ball) => CountBallComplete++;
}
