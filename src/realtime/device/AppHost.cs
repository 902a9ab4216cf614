namespace Quenbys.Analytics;

/// What the client knows of the program it works in.
public sealed record AppHost(string AppId, string AppVersion, string DataFolder)
{
    /// Like the device model, only where there is a phone.
    public IPhone? Phone { get; init; }
    public string? DeviceModel { get; init; }

    /// The program's saved preferences, in which older clients kept their state.
    public Func<string, string?> ReadText { get; init; } = _ => null;
    public Func<string, int, int> ReadNumber { get; init; } = (_, @default) => @default;

    /// The system it runs on, as receivers know it.
    public string Platform { get; init; } =
        OperatingSystem.IsMacOS() ? "macos" : OperatingSystem.IsWindows() ? "windows"
        : OperatingSystem.IsIOS() ? "ios" : OperatingSystem.IsAndroid() ? "android"
        : OperatingSystem.IsBrowser() ? "web" : "unknown";
}
