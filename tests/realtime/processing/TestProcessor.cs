/*
 * Runs a real EventProcessor on a folder of its own, with a fake transport and a clock made from
 * Seconds. A test changes the settings, calls Open, tracks events and moves Seconds; Deliver then
 * flushes and confirms until nothing more is sent, and Names turns the events into one line to
 * compare. To start again on the same folder, dispose of Processor first and then call Open.
 */
namespace Quenbys.Analytics.Tests;

/// A processor with a folder of its own and a clock that the test moves. It can be killed and started again.
sealed class TestProcessor : IDisposable
{
    internal const long Start = 1_750_000_000_000;

    internal TestFolder Folder { get; } = new();
    internal TestTransport Transport { get; private set; } = new();
    internal double Seconds { get; set; }
    /// <summary>
    /// Both clocks come from Seconds and so move together: 0.9 gives Start + 900 milliseconds.
    /// </summary>
    internal long Utc => Start + (long)(Seconds * 1000);
    internal long? InstallTime { get; set; }
    internal LegacyState Legacy { get; set; } = new();
    internal EventOptions Options { get; set; } =
        new() { Endpoint = "https://events.example/push", MaxPendingOperations = 3 };
    internal EventProcessor Processor { get; private set; } = null!;

    internal TestProcessor Open()
    {
        // A new transport for each start means that Sent holds just the requests made since then.
        Transport = new();
        var options = Options.Snapshot();
        options.StorageDirectory = Folder.Path;
        Processor = new(options, Transport, () => Seconds, () => Utc, new("android", () => InstallTime,
            () => new Dictionary<string, object?> { ["device.time_zone_offset_seconds"] = 0 }, () => Legacy));
        return this;
    }

    public void Dispose()
    {
        // The processor goes first because it holds files in the folder open. It is still null
        // when Open was never called.
        Processor?.Dispose();
        Folder.Dispose();
    }

    internal void Track(string name, bool durable = false) =>
        Processor.Track(JsonFields.Of(("event_name", name)), Utc, durable);

    /// Sends and confirms all there is. Gives the events in the order of their batches on the disk.
    internal List<JsonFields> Deliver()
    {
        var from = Transport.Sent.Count;
        // The -1 forces a first round. A round that sends something is followed by another, whose
        // Flush takes in the answer, and the loop ends when a Flush adds no request.
        for (var sent = -1; sent != Transport.Sent.Count;)
        {
            sent = Transport.Sent.Count;
            Processor.Flush();
            if (Transport.Sent.Count > sent) Transport.Sent[^1].Answer(200);
        }
        var events = new List<JsonFields>();
        // Newer batches are sent first, so walking the requests backwards restores the order of
        // the disk. Requests from before this call lie below from and are left out.
        for (var i = Transport.Sent.Count - 1; i >= from; i--) events.AddRange(Events(Transport.Sent[i].Body));
        return events;
    }

    internal static List<JsonFields> Events(string batch)
    {
        Assert.EndsWith("\n", batch);
        // The final line break is cut off, or Split would give an empty last line that is no JSON.
        return [.. Array.ConvertAll(batch[..^1].Split('\n'), line => JsonFields.Load(line))];
    }

    internal static string Names(List<JsonFields> events) =>
        string.Join(' ', events.ConvertAll(@event => @event.GetString("event_name")));

    internal static string Names(string batch) => Names(Events(batch));
}
