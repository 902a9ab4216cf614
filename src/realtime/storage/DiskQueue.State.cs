/*
 * Reads and writes the client's small state records, each in a file with a fixed name. Properties,
 * country and session are replaced whole through WriteMetadata, and a missing file reads as a
 * default or null. The first open differs: it can wait in the queue as a batch under FirstOpenId,
 * and its record moves to FirstOpenPath when it leaves. Its timestamp is therefore looked up in
 * either place, depending on the index.
 */
using System.Text;

namespace Quenbys.Analytics;

/// The small files beside the batches: the user's properties, the country, the session and the first open.
partial class DiskQueue
{
    const string UserPropertiesFile = "user-properties.json";
    const string CountryFile = "country-code.txt", SessionFile = "session.json";

    /// <summary>
    /// Strict decoding keeps a byte order mark as a first character, so it is cut off here before
    /// the JSON is handed on.
    /// </summary>
    public string ReadUserProperties() => ReadOptional(InFolder(UserPropertiesFile), maxPropertiesBytes) switch
    {
        null => "{}",
        ['\uFEFF', .. var json] => json,
        var json => json,
    };

    public void WriteUserProperties(string json) => WriteMetadata(UserPropertiesFile, json);

    public string? ReadCountryCode()
    {
        // Anything but two bytes gives null. Latin1 decodes every byte, so a damaged file reaches
        // the validation instead of throwing as Utf8 would.
        var path = InFolder(CountryFile);
        return File.Exists(path) && File.ReadAllBytes(path) is { Length: 2 } bytes
            ? CountryCode.ValidCountryCode(Encoding.Latin1.GetString(bytes)) : null;
    }

    public void WriteCountryCode(string code) => WriteMetadata(CountryFile, code);

    public string? ReadSession() => ReadOptional(InFolder(SessionFile), MaxSessionBytes);

    public void WriteSession(string json) => WriteMetadata(SessionFile, json);

    public void WriteFirstOpen(string line) => Append(line, FirstOpenId);

    public void WriteFirstOpenTimestamp(long timestamp)
    {
        // For this id, Delete moves the record to its final name: the event is no longer sent, and
        // the time already in it stays, not the one passed in.
        if (files.ContainsKey(FirstOpenId)) Delete(FirstOpenId);
        else if (!File.Exists(FirstOpenPath))
        {
            var fields = JsonFields.Of(("event_name", "first_open"), ("first_open_timestamp", timestamp),
                ("_ts", timestamp));
            WriteNew(Utf8.GetBytes(fields.Json + "\n"), FirstOpenId, FirstOpenPath);
        }
    }

    public long? ReadFirstOpenTimestamp()
    {
        var record = ReadOptional(files.ContainsKey(FirstOpenId) ? Pending(FirstOpenId) : FirstOpenPath, MaxBatchBytes);
        if (record == null) return null;
        // The line feed is written last, so its absence shows a record that was cut short. It is
        // taken off before parsing.
        if (!record.EndsWith('\n')) throw new IOException("Incomplete cached first-open event.");
        var fields = JsonFields.Load(record[..^1]);
        return fields.GetInteger("first_open_timestamp") is { } timestamp && timestamp == fields.GetInteger("_ts")
            && fields.GetString("event_name") == "first_open"
            ? timestamp : throw new IOException("Invalid cached first-open event.");
    }

    static string? ReadOptional(string path, int limit) => File.Exists(path) ? ReadBounded(path, limit) : null;

    /// Puts the new file in place of the old one in one step.
    void WriteMetadata(string name, string value)
    {
        var path = InFolder(name);
        // Flushed under the other name first, so a crash before the move leaves the old value
        // whole. A leftover ".tmp" is overwritten by the next write.
        WriteThrough(path + ".tmp", Utf8.GetBytes(value));
        File.Move(path + ".tmp", path, overwrite: true);
    }
}
