using Lavafall.Engine;

namespace Lavafall.Program;

/// One sitting: in the window until it is closed, or some seconds of game time as fast as possible.
static class Session
{
    internal static void Play(Runtime game, Options options)
    {
        var driver = new GameDriver(game);
        var solution = options.Solve ? Solve(game) : null;
        if (options.Seconds is { } seconds) driver.Run(seconds);
        else if (!options.NoWindow) WindowLoop.Run(game);
        else if (solution != null) driver.RunUntil(() => solution.IsCompleted, "the solution has been played", atMost: 600);
        if (options.Screenshot is { } file) driver.Screenshot(Path.GetFullPath(file));
    }

    static Task Solve(Runtime game)
    {
        var proof = game.Scenes.FindFirst<LevelProof>()
            ?? throw new KeyNotFoundException("This level has no recorded solution (LevelProof); --solve can't play it.");
        Task play = Task.CompletedTask;
        game.AsGame(() => play = ProofPlayer.Play(proof.Win));
        play.Forget();
        return play;
    }
}
