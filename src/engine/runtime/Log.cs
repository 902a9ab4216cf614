namespace Lavafall.Engine;

public enum LogLevel { Info, Warning, Error }

/// The game's log. Screens and tests listen to `Received`, on the main thread.
public static class Log
{
    const double QuietSeconds = 1;
    [PerGame] static readonly Dictionary<(string, string), double> lastTold = [];

    /// Writes nothing to the console; whoever listens still gets everything.
    [field: PerGame] public static bool IsSilent { get; set; }

    public static event Action<LogLevel, string, EngineObject?>? Received;

    public static void Info(string message, EngineObject? about = null) => Write(LogLevel.Info, message, about);
    public static void Warning(string message, EngineObject? about = null) => Write(LogLevel.Warning, message, about);
    public static void Error(string message, EngineObject? about = null) => Write(LogLevel.Error, message, about);

    /// A step that failed. The same failure of the same object is told once a second. What is wrong in the content is
    /// told alone; where the code has met it helps nobody.
    public static void Failure(Exception failure, EngineObject? about, string where)
    {
        var key = (about is null ? "" : about.ToString(), where + failure.GetType().Name);
        var now = Runtime.IsRunning ? Runtime.Current.Clock.UnscaledNow : 0;
        lock (lastTold)
        {
            if (lastTold.TryGetValue(key, out var last) && now - last < QuietSeconds) return;
            lastTold[key] = now;
        }
        Write(LogLevel.Error, $"{(about is null ? "" : about + ": ")}{where} failed: "
            + (failure is ContentException ? failure.Message : failure), about);
    }

    static void Write(LogLevel level, string message, EngineObject? about)
    {
        if (!IsSilent)
        {
            if (level == LogLevel.Info) Console.Out.WriteLine(message);
            else Console.Error.WriteLine($"{level}: {message}");
        }
        if (Received == null) return;
        if (!Runtime.IsRunning || Runtime.Current.IsMainThread) Received.Invoke(level, message, about);
        else Runtime.Current.RunOnMainThread(() => Received?.Invoke(level, message, about));
    }
}
