using System.Linq;
using Lavafall.Engine;

namespace Orvane.Match3;

// The three goals of a board of gems.

/// So many points with so many swaps.
public sealed class LevelMoves : Level
{
    [Designer] int numMoves;
    [Designer] int targetScore;

    protected override LevelType Type => LevelType.Moves;
    protected override GemGoal NewGoal() => new(Type, numMoves, targetScore);
}

/// All bubbles burst with so many swaps.
public sealed class LevelObstacles : Level
{
    [Designer] int numMoves;
    [Designer] PieceType[] obstacleTypes = [];

    protected override LevelType Type => LevelType.Obstacle;
    protected override GemGoal NewGoal() => new(Type, numMoves, obstacleTypes.Sum(gameGrid.Board.Count));
    protected override bool IsObstacle(PieceType type) => obstacleTypes.Contains(type);
}

/// So many points before the time is up.
public sealed class LevelTimer : Level
{
    [Designer] int timeInSeconds;
    [Designer] int targetScore;

    protected override LevelType Type => LevelType.Timer;
    protected override GemGoal NewGoal() => new(Type, timeInSeconds, targetScore);
    protected override void ShowRemaining() => hud.SetRemaining($"{Goal.Remaining / 60}:{Goal.Remaining % 60:00}");
}
