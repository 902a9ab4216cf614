using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Lavafall.Bench.Levels;

/// A process that plays one round after the other, because a process has one game at a time. What it has to say about a
/// crash goes to the terminal.
sealed class RoundProcess<TTask, TEnd>(params string[] words) : IDisposable where TEnd : class
{
    /// Other lines are what the game logs.
    const char Mark = '=';

    Process? process;

    /// What such a process does: a task in each line.
    internal static void Serve(Func<TTask, TEnd> play)
    {
        while (Console.ReadLine() is { } line)
            Console.WriteLine(Mark + JsonSerializer.Serialize(play(JsonSerializer.Deserialize<TTask>(line)!)));
    }

    /// Nothing when the process has crashed; the next task starts another one.
    internal TEnd? Play(TTask task)
    {
        process ??= Process.Start(new ProcessStartInfo(Benchmarks.Program, words) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        process.StandardInput.WriteLine(JsonSerializer.Serialize(task));
        process.StandardInput.Flush();
        while (process.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(Mark)) return JsonSerializer.Deserialize<TEnd>(line[1..])!;
        Dispose();
        return null;
    }

    /// In the middle of a round, too, when the time is up.
    public void Dispose()
    {
        process?.Kill();
        process?.Dispose();
        process = null;
    }
}

static class RoundProcesses
{
    /// How many play at once: all processors, or what LAVAFALL_PROCESSES says where others work, too.
    internal static int Count { get; } = int.TryParse(Environment.GetEnvironmentVariable("LAVAFALL_PROCESSES"), CultureInfo.InvariantCulture, out var count)
        ? count : Environment.ProcessorCount;
}
