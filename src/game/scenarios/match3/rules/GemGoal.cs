namespace Orvane.Match3;

public enum LevelType { Timer, Obstacle, Moves }

/// What the player has to reach on a board of gems, and how far he is. He may go on until `IsOver`; whether he has won
/// is settled when the board has come to rest after that.
public sealed class GemGoal(LevelType type, int limit, int target)
{
    public const int ScorePerPieceCleared = 1000;

    int swaps;
    float seconds;

    public int Score { get; private set; }

    /// Swaps or whole seconds.
    public int Remaining => type == LevelType.Timer ? (int)MathF.Max(limit - seconds, 0) : limit - swaps;

    /// The score to reach, or the bubbles that are left.
    public int Target { get; private set; } = target;

    public bool IsOver => type switch
    {
        LevelType.Timer => seconds >= limit,
        LevelType.Moves => swaps >= limit,
        _ => swaps >= limit || Target == 0,
    };

    public bool IsReached => type == LevelType.Obstacle ? Target == 0 : Score >= Target;

    public void OnMove() => swaps++;
    public void Pass(float time) => seconds += time;

    public void OnPieceCleared(int score, bool isObstacle)
    {
        Score += score;
        if (type == LevelType.Obstacle && isObstacle) Target--;
    }

    /// Each swap that was not needed is worth something.
    public void End()
    {
        if (type == LevelType.Obstacle && IsReached) Score += ScorePerPieceCleared * Remaining;
    }
}
