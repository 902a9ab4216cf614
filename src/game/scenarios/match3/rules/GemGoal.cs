namespace Orvane.Match3;

public enum LevelType { Timer, Obstacle, Moves }

/// What the player has to reach on a board of gems, and how far he is. It is over when he has reached it, or has nothing
/// left; whether he has won is settled when the board has come to rest after that.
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

    public bool IsOver => IsReached || (type == LevelType.Timer ? seconds : swaps) >= limit;

    public bool IsReached => type == LevelType.Obstacle ? Target == 0 : Score >= Target;

    /// One more bubble, or a tenth of the points.
    public bool IsNear => type == LevelType.Obstacle ? Target <= 1 : Score >= Target * 0.9f;

    public void OnMove() => swaps++;
    public void Pass(float time) => seconds += time;

    public void OnPieceCleared(int score, bool isObstacle)
    {
        Score += score;
        if (type == LevelType.Obstacle && isObstacle) Target--;
    }

    /// Each swap or second that was not needed turns into points: as many as the others brought, where points count.
    /// Answers how many.
    public int End()
    {
        if (!IsReached) return 0;
        var bonus = type == LevelType.Obstacle ? ScorePerPieceCleared * Remaining
            : Score * Remaining / Math.Max(limit - Remaining, 1);
        Score += bonus;
        (swaps, seconds) = (limit, limit);
        return bonus;
    }
}
