using System.Text;

namespace Orvane;

/// What is missing because save files were damaged.
public enum SaveLoss { None, Newest, Everything }

/// One save file on disk, built so that progress survives a crash, a power cut, a full disk and a damaged file.
/// Beside the file lies the save before it. Reading changes nothing on disk: a file that can't be read is renamed,
/// never overwritten, when the next save needs its place.
sealed class SaveFile(string path)
{
    /// Far above any real save. It keeps a runaway file from eating the memory at start.
    const long MaxBytes = 256 << 20;

    static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly string previous = Path.ChangeExtension(path, ".previous.json");
    readonly List<string> unreadable = [];
    Task writing = Task.CompletedTask;

    /// What the last `Read` could not bring back.
    internal SaveLoss Loss { get; private set; }

    /// The newest entries that can be read; null when there are none. Never fails: the game must start.
    internal Dictionary<string, string>? Read()
    {
        Loss = SaveLoss.None;
        if (TryRead(path) is { } newest) return newest;
        var older = Path.Exists(previous) ? TryRead(previous) : null;
        if (older != null) Loss = SaveLoss.Newest;
        else if (unreadable.Exists(Path.Exists)) Loss = SaveLoss.Everything;
        return older;
    }

    /// Beside the game; one text after the other, in the order of the calls.
    internal Task Write(string text) =>
        writing = writing.ContinueWith(_ => WriteNow(text), TaskScheduler.Default);

    void WriteNow(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        foreach (var damaged in unreadable) KeepAside(damaged);
        unreadable.Clear();

        var next = Path.ChangeExtension(path, ".next.json");
        if (Directory.Exists(next)) KeepAside(next);
        using (var stream = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Write(Strict.GetBytes(text));
            stream.Flush(flushToDisk: true);
        }
        // An empty file must not push the last good save out of its place.
        if (new FileInfo(path) is { Exists: true, Length: > 0 }) File.Replace(next, path, previous);
        else File.Move(next, path, overwrite: true);
    }

    /// Keeps the file as it is under another name, in place of an older copy.
    internal void KeepCopy(string name)
    {
        var copy = Path.ChangeExtension(path, $".{name}.json");
        File.Copy(path, copy + ".next", overwrite: true);
        File.Move(copy + ".next", copy, overwrite: true);
    }

    /// A full disk must not end the game: everything is still in memory, and the next save tries again.
    internal static void Try(Action save)
    {
        try { save(); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The game could not be saved: {failure.Message} Make room or allow writing there; "
                + "it tries again with your next step and whenever you leave its window.");
        }
        catch (Exception failure) { Log.Failure(failure, null, "Saving the game"); }
    }

    Dictionary<string, string>? TryRead(string file)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            using var stream = new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.Read);
            if (stream.Length == 0) return null;
            if (stream.Length > MaxBytes) throw new InvalidDataException($"{stream.Length:N0} bytes are too many.");
            using var reader = new StreamReader(stream, Strict);
            return SaveText.Read<Dictionary<string, string>>(reader.ReadToEnd()) ?? [];
        }
        catch (Exception failure)
        {
            unreadable.Add(file);
            Log.Error(Path.Exists(file)
                ? $"The save file {file} can't be read: {failure.Message} "
                    + "The game goes on with the save before it and keeps this file under a name with \"damaged\"."
                : $"Nothing can be saved in {Path.GetDirectoryName(file)}: {failure.Message}");
            return null;
        }
    }

    static void KeepAside(string file)
    {
        if (!Path.Exists(file)) return;
        var number = 1;
        string aside;
        do aside = Path.ChangeExtension(file, $".damaged-{number++}.json");
        while (Path.Exists(aside));
        // A folder of this name is in the way just the same.
        if (Directory.Exists(file)) Directory.Move(file, aside);
        else File.Move(file, aside);
    }
}
