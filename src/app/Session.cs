/*
 * Drives a started game to its end in one of three ways: for a given number of seconds, until a
 * recording has been played, or in the window loop. The recording runs as a task inside the game
 * and advances only while frames run. A failure in it or in the loading stays in its task until
 * Check throws it, which is why both are checked again at the end.
 */
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Program;

/// One sitting: in the window until it is closed, or some seconds of game time as fast as possible.
static class Session
{
    const float LongestLoading = 3600;
    const int Patience = 20;

    internal static void Play(Runtime game, Options options)
    {
        var driver = new GameDriver(game);
        var solution = Task.CompletedTask;
        // Can start before the first scene is there, since PlayProof waits for that itself.
        if (options.Solve || options.Fail) game.AsGame(() => solution = PlayProof(options.Fail));
        if (options.Seconds is { } seconds)
        {
            // Loading comes first, so that its time is not taken from the seconds asked for.
            driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is loaded", LongestLoading);
            Check(GameStart.Ready);
            if (options.Film is { } folder) Film(driver, (int)seconds, folder);
            else driver.Run(seconds);
        }
        else if (options.NoWindow)
        {
            driver.RunUntil(() => solution.IsCompleted, "the solution has been played", atMost: 600);
            Check(solution);
            SeeOutcome(driver);
        }
        else WindowLoop.Run(game);
        Check(GameStart.Ready);
        // Only a failure counts. A recording that the given seconds have cut short is no error.
        Check(solution);
        if (options.Screenshot is { } file) driver.Screenshot(Path.GetFullPath(file));
    }

    static async Task PlayProof(bool isMistake)
    {
        await GameStart.Ready;
        if (Runtime.Current.Scenes.FindFirst<MenuController>() is { } home)
        {
            await Content.LoadTemplate("scenes/gameplay");              // with a mistake it would never come
            home.OnGoLevel();
            await Frames.Until(static () => Runtime.Current.Scenes.Find("gameplay") != null);
            await Frames.Next();
        }
        // Also true when the scene has no cut-scene at all, so a level without a story goes on at
        // once.
        await Frames.Until(static () => Runtime.Current.Scenes.FindFirst<CutSceneController>() is not { IsPlaying: true });
        await Frames.Until(static () => Runtime.Current.Scenes.FindFirst<LevelComponent>() != null);        // behind the curtain, after a story
        var proof = Runtime.Current.Scenes.FindFirst<LevelProof>()
            ?? throw new KeyNotFoundException("This level has no recorded solution (LevelProof); --solve can't play it.");
        if (isMistake && !proof.CanBeLost)
            throw new KeyNotFoundException("Nothing can go wrong in this level, so --fail has no mistake to play.");
        await ProofPlayer.Play(isMistake ? proof.Lose : proof.Win);
    }

    /// The king may still be on his way.
    static void SeeOutcome(GameDriver driver)
    {
        // Runs single seconds and asks after each, so a level that is decided after 3 of them
        // costs 3 and not the full Patience.
        var level = driver.Find<LevelComponent>();
        for (var waited = 0; waited < Patience && level.State == ELevelState.LEVEL_PLAY; waited++) driver.Run(1);
        if (level.State == ELevelState.LEVEL_PLAY)
            Console.WriteLine($"After {Patience} more seconds, the level is neither won nor lost.");
    }

    /// <summary>
    /// Whole seconds only: 2.5 arrives here as 2, which gives 01.png and 02.png and leaves the last
    /// half second unplayed.
    /// </summary>
    static void Film(GameDriver driver, int seconds, string folder)
    {
        Directory.CreateDirectory(folder);
        for (var second = 1; second <= seconds; second++)
        {
            driver.Run(1);
            driver.Screenshot(Path.GetFullPath(Path.Combine(folder, $"{second:00}.png")));
        }
    }

    /// A failure ends the program with its own message.
    static void Check(Task work)
    {
        // GetResult throws the task's own exception, where Wait would wrap it in an
        // AggregateException, and Trouble chooses its text by the type.
        if (work.IsFaulted) work.GetAwaiter().GetResult();
    }
}
