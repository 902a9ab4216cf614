/*
 * Stands in for the Android phone, with values that a test can set and a count of attached threads
 * that shows whether a reader has cleaned up.
 */
namespace Quenbys.Analytics.Tests;

/// A phone whose classes know only what the test tells them.
sealed class TestPhone : IPhone
{
    int attached;

    internal bool Attaches { get; set; } = true;
    internal Dictionary<string, string> Fields { get; } = [];
    internal Dictionary<string, (string, string)> Saved { get; } = [];
    internal bool IsDetached => attached == 0;

    /// <summary>
    /// A refused attach isn't counted, so a detach after it would leave the count at -1.
    /// </summary>
    public bool AttachThread()
    {
        if (Attaches) attached++;
        return Attaches;
    }

    public void DetachThread() => attached--;

    public long InstallTime { get; set; } = 1_000;
    public string Language { get; set; } = "vi_VN";
    public int SmallestScreenWidth { get; set; } = 600;
    public int TimeZoneOffset(long utc) => -12_600_500;
    /// <summary>
    /// Throws for a field the test hasn't set, while SavedValue gives null.
    /// </summary>
    public string? StaticField(string className, string field) => Fields[$"{className}.{field}"];
    public (string ClassName, string Text)? SavedValue(string key) =>
        Saved.TryGetValue(key, out var value) ? value : null;
}
