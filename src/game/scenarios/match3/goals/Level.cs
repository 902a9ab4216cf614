/*
 * Runs a level from the first board to its outcome. Play waits for the board, creates the goal and
 * then listens to the grid, whose swaps and cleared pieces feed the goal and refresh the hud. When
 * the goal is over, it stops the grid, lets the falling finish, shows any bonus and reports a win
 * or a loss.
 */
namespace Orvane.Match3;

/// The goal of a board of gems, with its display and its stars. Each kind says what it counts. The outcome falls once,
/// when the board rests, and can end the level too.
public abstract class Level : GameComponent
{
    [Designer] protected GameGrid gameGrid;
    [Designer] protected Hud hud;
    [Designer] int score1Star;
    [Designer] int score2Star;
    [Designer] int score3Star;
    [Designer] ScriptableEventNoParam? reachedEvent;
    [Designer] LossChannel? missedEvent;

    protected GemGoal Goal { get; private set; }
    public abstract LevelType Type { get; }

    /// When the board stands.
    public abstract GemGoal NewGoal();

    protected virtual ELossReason Missed => ELossReason.GemsMissed;
    protected virtual bool IsObstacle(PieceType type) => false;

    protected override void OnStarted() => StartRoutine(Play());

    protected virtual void ShowRemaining() => hud.SetRemaining(Goal.Remaining);

    IEnumerator Play()
    {
        while (gameGrid.Board == null) yield return null;
        Goal = NewGoal();
        // Only after Goal is set, since both handlers use it.
        gameGrid.Swapped += OnMove;
        gameGrid.PieceCleared += OnPieceCleared;
        hud.SetLevelType(Type);
        Show();
        while (!Goal.IsOver)
        {
            yield return null;
            if (Type == LevelType.Timer) Pass();
        }
        gameGrid.GameOver();
        while (gameGrid.IsFilling) yield return null;
        // Pieces cleared while the board was still filling have reached the goal by now, as the
        // handlers stay subscribed.
        var bonus = Goal.End();
        ShowRemaining();
        if (bonus > 0) yield return Wait.Seconds(hud.ShowBonus(bonus));
        End();
    }

    void Pass()
    {
        Goal.Pass(DangerTime.Delta);
        ShowRemaining();
    }

    void OnMove()
    {
        Goal.OnMove();
        ShowRemaining();
    }

    void OnPieceCleared(GamePiece piece)
    {
        Goal.OnPieceCleared(piece.Score, IsObstacle(piece.Type));
        Show();
    }

    void End()
    {
        // Must precede OnGameWin: the hud shows and saves the star count it got from the last
        // SetScore.
        Show();
        if (Goal.IsReached)
        {
            hud.OnGameWin(Goal.Score, score3Star);
            reachedEvent.Alive()?.Raise();
            return;
        }
        hud.OnGameLose(Goal.IsNear);
        missedEvent.Alive()?.Raise(Missed, gameGrid.SceneObject);
    }

    /// <summary>
    /// Tested from the top, so the thresholds must rise: with 100, 200 and 300, a score of 250
    /// gives 2.
    /// </summary>
    int StarsFor(int score) => score >= score3Star ? 3 : score >= score2Star ? 2 : score >= score1Star ? 1 : 0;

    void Show()
    {
        hud.SetScore(Goal.Score, StarsFor(Goal.Score));
        hud.SetTarget(Goal.Target);
        ShowRemaining();
    }
}
