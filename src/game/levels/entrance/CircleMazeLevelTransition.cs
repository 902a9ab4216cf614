namespace Orvane.LevelSystem;

/// The board of a round maze. It rolls in from the side when the hero has walked in. With the end of the level it goes up,
/// and what was in it flies at the enemy, or at the king.
public sealed class CircleMazeLevelTransition : BoardTransition
{
    const float WayIn = 20, WayUp = 20, TurnIn = 179;

    /// What has lost the level is seen where it happened, also by who takes the photo.
    const float SecondsToSee = 0.7f;

    [Designer] SceneObject? circleMaze;
    [Designer] ScriptableEventNoParam loseLevelEvent;
    [Designer] BoolVariable isLevelTransition;
    [Designer] PlayerRuntimeSetSO playerRuntime;
    [Designer] float circleMazeSlideDuration;
    /// For each unit of its height above the enemy.
    [Designer] float elementGetToEnemyDurationMultiplier;
    [Designer] float delayTimeHideElement;

    EnemyCharater? enemy;
    bool isHidingUponEnding;

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(winLevelEvent, () => HideUponEnding(isWin: true));
        Listen(loseLevelEvent, () => Keep(Tween.Delay(SecondsToSee, () => HideUponEnding(isWin: false), this)));
    }

    protected override void Find()
    {
        base.Find();
        if (isLevelTransition.Value) Hide();
    }

    protected override void Collect(SceneObject part)
    {
        base.Collect(part);
        enemy = part.GetComponent<EnemyCharater>() ?? enemy;
    }

    protected override void Hide()
    {
        base.Hide();
        circleMaze.Alive()?.SetActive(false);
    }

    protected override void Show()
    {
        if (circleMaze == null) return;
        var maze = circleMaze.Transform;
        var place = maze.Position;
        maze.Position = place + new Vector3(WayIn, 0, 0);
        maze.EulerAngles = new(0, 0, TurnIn);
        circleMaze.SetActive(true);
        LetTurn(false);
        Keep(Tween.Rotation(maze, Vector3.Zero, circleMazeSlideDuration));
        Keep(Tween.Position(maze, place, circleMazeSlideDuration).OnComplete(() =>
        {
            LetTurn(true);
            GrowPieces();
            Keep(Tween.Delay(timeWaitForElementHitPin, () =>
            {
                if (targets.Count > 0) Bounce(circleMaze, soundElementHitPin);
            }));
        }));
    }

    /// Only the first outcome counts.
    void HideUponEnding(bool isWin)
    {
        if (isHidingUponEnding) return;
        isHidingUponEnding = true;
        if (circleMaze != null)
        {
            LetTurn(false);
            Keep(Tween.PositionY(circleMaze.Transform, circleMaze.Transform.Position.Y + WayUp, circleMazeSlideDuration)
                .OnComplete(() => circleMaze.SetActive(false)));
        }
        Keep(Tween.Delay(delayTimeHideElement, () => Throw(isWin), this));
        foreach (var bomb in bombs) Shrink(bomb, elementTransitionDuration);
    }

    /// The last of each group stays to be seen.
    void Throw(bool isWin)
    {
        if ((isWin ? enemy?.Transform : playerRuntime.KingCharacter?.Transform).Alive() is not { } goal) return;
        var from = enemy.Alive()?.Transform.Position.Y ?? goal.Position.Y;
        foreach (var spawner in spawnManagers)
        {
            spawner.SceneObject.SetActive(true);
            var balls = spawner.SceneObject.GetComponentsInChildren<Ball>(includeInactive: true);
            foreach (var one in balls)
            {
                var ball = one.Transform;
                if (ball.Position.Y < goal.Position.Y) continue;
                var isLast = one == balls[^1];
                ball.SceneObject.SetActive(true);          // also what the maze has swallowed
                Keep(Tween.Position(ball, new(goal.Position.X, goal.Position.Y, ball.Position.Z),
                    MathF.Abs(ball.Position.Y - from) * elementGetToEnemyDurationMultiplier).OnComplete(() =>
                {
                    if (!isLast) ball.SceneObject.SetActive(false);
                    if (isWin) enemy.Alive()?.Lose(ECharacterDieReason.Stun);
                }));
            }
        }
    }

    /// While it is moved as a whole, its bodies rest.
    void LetTurn(bool turns)
    {
        foreach (var ring in circleMaze!.GetComponentsInChildren<RigidBody>()) ring.Simulated = turns;
    }
}
