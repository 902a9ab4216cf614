namespace Orvane.Tracking;

/// Reports how often popups are opened, and how long the last one stays.
public sealed class FeatureVisit
{
    DateTime openedAt;

    /// Returns how often it has been opened by now; its end is reported with that number.
    public int Open(string name)
    {
        var count = Count(name) + 1;
        Data.Save(Key(name), count);
        TrackingUtil.TrackFeatureOpen(name, count);
        openedAt = Calendar.Now;
        return count;
    }

    /// An opening that is not counted: only its time runs from now on.
    public void Enter() => openedAt = Calendar.Now;

    /// Ends the last one that was counted.
    public void Close(string name) => Close(name, Count(name));

    public void Close(string name, int openIndex) =>
        TrackingUtil.TrackFeatureClose(name, openIndex, (int)(Calendar.Now - openedAt).TotalMilliseconds);

    /// How often it has been opened.
    public static int Count(string name) => Data.Load(Key(name), 0);
    static string Key(string name) => "open_index" + name;
}
