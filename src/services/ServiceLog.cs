using System.Text.Json;

namespace Orvane.Services;

/// Writes down what the stand-ins are told, a JSON object for each line of events.log. Secrets never come here.
static class ServiceLog
{
    const long MaxBytes = 1 << 20;
    [PerGame] static bool isBroken;

    internal static void Write(string service, string name, params ReadOnlySpan<(string Name, object? Value)> details)
    {
        if (isBroken) return;
        var line = new Dictionary<string, object?>
            { ["time"] = Calendar.UtcNow, ["service"] = service, ["event"] = name };
        var values = new Dictionary<string, object?>();
        foreach (var (key, value) in details) values[key] = value;
        if (values.Count > 0) line["with"] = values;
        try { Append(JsonSerializer.Serialize(line) + "\n"); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            isBroken = true;
            Log.Warning($"Events are no longer written down: {failure.Message}");
        }
    }

    /// The file before it is kept; the one before that is not.
    static void Append(string line)
    {
        var file = Path.Combine(Runtime.Current.Options.DataFolder, "events.log");
        Directory.CreateDirectory(Runtime.Current.Options.DataFolder);
        if (new FileInfo(file) is { Exists: true, Length: > MaxBytes })
            File.Move(file, Path.ChangeExtension(file, ".previous.log"), overwrite: true);
        File.AppendAllText(file, line);
    }
}
