namespace Quenbys.Analytics;

/// The classes of a phone's system, as far as the client asks them. A desktop has none.
public interface IPhone
{
    /// A thread must be attached while it asks anything else. False when that fails.
    bool AttachThread();
    void DetachThread();

    /// When the program was installed, in Unix milliseconds.
    long InstallTime { get; }
    string Language { get; }
    /// In dp.
    int SmallestScreenWidth { get; }
    /// From UTC, in milliseconds, at a time in Unix milliseconds.
    int TimeZoneOffset(long utc);
    string? StaticField(string className, string field);
    /// An entry of the saved state of an older client, and the class of its value.
    (string ClassName, string Text)? SavedValue(string key);
}
