using Lavafall.Engine;

namespace Lavafall.Program;

/// One sitting: in the window until it is closed, or some seconds of game time as fast as possible.
static class Session
{
    internal static void Play(Runtime game, Options options)
    {
        var driver = new GameDriver(game);
        if (options.Seconds is { } seconds) driver.Run(seconds);
        else WindowLoop.Run(game);
        if (options.Screenshot is { } file) driver.Screenshot(Path.GetFullPath(file));
    }
}
