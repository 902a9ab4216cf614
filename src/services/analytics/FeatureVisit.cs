using Lavafall.Engine;

namespace Orvane.Tracking;

/// Reports how often popups are opened, and how long the last one stays.
public sealed class FeatureVisit
{
    DateTime openedAt;

    /// Returns how often it has been opened by now; its end is reported with that number.
    public int Open(string name)
    {
        var key = "open_index" + name;
        var count = Data.Load(key, 0) + 1;
        Data.Save(key, count);
        TrackingUtil.TrackFeatureOpen(name, count);
        openedAt = Calendar.Now;
        return count;
    }

    public void Close(string name, int openIndex) =>
        TrackingUtil.TrackFeatureClose(name, openIndex, (int)(Calendar.Now - openedAt).TotalMilliseconds);
}
