using System.Linq;

namespace Orvane.Match3;

// The three goals of a board of gems.

/// So many points with so many swaps.
public sealed class LevelMoves : Level
{
    [Designer] int numMoves;
    [Designer] int targetScore;

    public override LevelType Type => LevelType.Moves;
    public override GemGoal NewGoal() => new(Type, numMoves, targetScore);
}

/// All bubbles burst with so many swaps, or whatever else is to go.
public sealed class LevelObstacles : Level
{
    [Designer] int numMoves;
    [Designer] PieceType[] obstacleTypes = [];

    public IReadOnlyList<PieceType> Types => obstacleTypes;
    public override LevelType Type => LevelType.Obstacle;
    public override GemGoal NewGoal() => new(Type, numMoves, obstacleTypes.Sum(gameGrid.Board.Count));
    protected override ELossReason Missed => ELossReason.BubblesLeft;
    protected override bool IsObstacle(PieceType type) => obstacleTypes.Contains(type);
}

/// So many points before the time is up.
public sealed class LevelTimer : Level
{
    [Designer] int timeInSeconds;
    [Designer] int targetScore;

    public override LevelType Type => LevelType.Timer;
    public override GemGoal NewGoal() => new(Type, timeInSeconds, targetScore);
    protected override void ShowRemaining() => hud.SetRemaining($"{Goal.Remaining / 60}:{Goal.Remaining % 60:00}");
}
