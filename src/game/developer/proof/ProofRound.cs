namespace Lavafall;

/// One round of a level without a window, as fast as the processor allows: tests and measurements play it.
public static class ProofRound
{
    /// A loss can take back a victory this long.
    const float SecondsToEnjoy = 1.5f;

    /// For what is still rolling, and for the king's way, when all pins are pulled.
    const float Patience = 20;

    /// No level takes longer: somebody waits for what never comes.
    const float Longest = 400;

    /// Waits until the board is there, and skips the story before it.
    public static void Begin(GameDriver driver)
    {
        driver.RunUntil(() => GameStart.Ready.IsCompleted, "the level is loaded");
        GameStart.Ready.GetAwaiter().GetResult();
        if (driver.Game.Scenes.FindFirst<CutSceneController>() is { IsPlaying: true } scene)
        {
            driver.Game.AsGame(scene.Skip);
            driver.RunFrame();
        }
    }

    /// How the level has ended when somebody has pulled these pins; LEVEL_PLAY when nothing has come of it, or when he has seen enough.
    public static ELevelState Play(GameDriver driver, Func<Task> pull, Func<bool>? hasSeenEnough = null)
    {
        Begin(driver);
        var level = driver.Find<LevelComponent>();
        var pulling = Task.CompletedTask;
        driver.Game.AsGame(() => pulling = pull());
        var (left, end) = (Patience, driver.Game.Clock.Now + Longest);
        for (var won = 0f; level.State != ELevelState.LEVEL_LOSE && won < SecondsToEnjoy && left > 0;)
        {
            driver.RunFrame();
            if (hasSeenEnough?.Invoke() == true) break;
            if (driver.Game.Clock.Now > end)
                throw new TimeoutException($"After {Longest} s the level is {level.State}, and its proof still waits.");
            if (pulling.IsFaulted) pulling.GetAwaiter().GetResult();
            if (level.State == ELevelState.LEVEL_WIN) won += Clock.FixedStep;
            else if (pulling.IsCompleted) left -= Clock.FixedStep;
        }
        return level.State;
    }
}
