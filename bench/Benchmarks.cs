using System.Diagnostics;

namespace Lavafall.Bench;

/// One line for each measurement: median, 95th percentile and bytes allocated for one run.
/// A file in this folder adds its measurements with a method marked [Benchmark("name")].
[AttributeUsage(AttributeTargets.Method)]
public sealed class BenchmarkAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

public static class Benchmarks
{
    /// The top of the checkout.
    public static string Repository { get; } = FindRepository();

    /// The game's own files.
    public static string Content { get; } = Path.Combine(Repository, "content");

    /// This program, also when somebody has started it with `dotnet` and its dll.
    internal static string Program { get; } = Path.Combine(AppContext.BaseDirectory,
        typeof(Benchmarks).Assembly.GetName().Name + (OperatingSystem.IsWindows() ? ".exe" : ""));

    internal static void PrintHead() => Console.WriteLine($"{"",-44}{"median",12}{"p95",12}{"allocated",14}");

    /// Runs the action often enough to warm up, then measures each of its runs. What happens between them isn't measured.
    public static void Measure(string name, int runs, Action action, int warmUp = 50, Action? between = null)
    {
        for (var i = 0; i < warmUp; i++) action();
        var times = new double[runs];
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < runs; i++)
        {
            between?.Invoke();
            var start = Stopwatch.GetTimestamp();
            action();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        var allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / runs;
        Report(name, times, allocated);
    }

    public static void Report(string name, double[] milliseconds, long allocated)
    {
        Array.Sort(milliseconds);
        var median = milliseconds[milliseconds.Length / 2];
        var late = milliseconds[(int)(milliseconds.Length * 0.95)];
        Console.WriteLine($"{name,-44}{median,9:0.000} ms{late,9:0.000} ms{allocated,12:N0} B");
    }

    static string FindRepository()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Lavafall.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
