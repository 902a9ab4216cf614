using Lavafall.Engine;

namespace Lavafall.Program;

/// One sitting: in the window until it is closed, or some seconds of game time as fast as possible.
static class Session
{
    const float LongestLoading = 3600;

    internal static void Play(Runtime game, Options options)
    {
        var driver = new GameDriver(game);
        var solution = Task.CompletedTask;
        if (options.Solve) game.AsGame(() => solution = Solve());
        if (options.Seconds is { } seconds)
        {
            driver.RunUntil(() => GameStart.Ready.IsCompleted, "the first scene is loaded", LongestLoading);
            Check(GameStart.Ready);
            driver.Run(seconds);
        }
        else if (options.NoWindow) driver.RunUntil(() => solution.IsCompleted, "the solution has been played", atMost: 600);
        else WindowLoop.Run(game);
        Check(GameStart.Ready);
        Check(solution);
        if (options.Screenshot is { } file) driver.Screenshot(Path.GetFullPath(file));
    }

    static async Task Solve()
    {
        await GameStart.Ready;
        var proof = Runtime.Current.Scenes.FindFirst<LevelProof>()
            ?? throw new KeyNotFoundException("This level has no recorded solution (LevelProof); --solve can't play it.");
        await ProofPlayer.Play(proof.Win);
    }

    /// A failure ends the program with its own message.
    static void Check(Task work)
    {
        if (work.IsFaulted) work.GetAwaiter().GetResult();
    }
}
