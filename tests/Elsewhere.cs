namespace Lavafall;

/// For what other threads or processes do: the game goes on until it is done, however busy the machine is.
/// Compiled into every test assembly.
static class Elsewhere
{
    static readonly TimeSpan longest = TimeSpan.FromMinutes(3);

    internal static void Wait(Func<bool> isDone, Action frame, string what)
    {
        for (var watch = System.Diagnostics.Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed < longest, $"After {longest.TotalMinutes} minutes it was still not so: {what}");
            frame();
        }
    }
}
