using System.Text.Json;

namespace Orvane.Services;

/// How the player signs in at each server, in a file that only this user can read. They don't belong into the
/// progress, which travels in backups, nor into the preferences, which reach the disk late.
sealed class Credentials
{
    readonly string file = Path.Combine(Runtime.Current.Options.DataFolder, "account.json");
    readonly string address;

    /// Read when somebody first asks, which is beside the game: the start has no time for it.
    readonly Lazy<Dictionary<string, Entry>> read;

    internal Credentials(string address)
    {
        this.address = address;
        read = new(Read);
    }

    internal Entry Own => Entries.GetValueOrDefault(address, new Entry());

    Dictionary<string, Entry> Entries => read.Value;

    /// The old file or the new one is there, whole, whenever the game dies.
    internal void Keep(Func<Entry, Entry> change)
    {
        lock (Entries)
        {
            Entries[address] = change(Own);
            var next = file + ".next";
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Delete(next);      // an old one could be open to others
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var stream = new FileStream(next, options))
            {
                JsonSerializer.Serialize(stream, Entries);
                stream.Flush(flushToDisk: true);
            }
            File.Move(next, file, overwrite: true);
        }
    }

    Dictionary<string, Entry> Read()
    {
        if (!File.Exists(file)) return [];
        try { return JsonSerializer.Deserialize<Dictionary<string, Entry>>(File.ReadAllBytes(file)) ?? []; }
        catch (Exception failure) when (failure is JsonException or IOException or UnauthorizedAccessException)
        {
            var aside = $"{file}.damaged-{Calendar.UtcNow:yyyyMMddHHmmss}";
            Log.Warning($"The player's sign-in in {file} can't be read: {failure.Message} The game makes a new one, and "
                + $"keeps this file as {Path.GetFileName(aside)}.");
            File.Move(file, aside);
            return [];
        }
    }

    /// `IsLinked` when the server knows that key and token belong together.
    internal sealed record Entry(string? Token = null, string? PlayerKey = null, bool IsLinked = false);
}
