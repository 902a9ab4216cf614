using System.Globalization;
using System.Text.Json;
using Properties = System.Collections.Generic.OrderedDictionary<string, object?>;

namespace Quenbys.Analytics;

/// The device that events come from. A value that can't be read is none.
static class DeviceProperties
{
    const string Build = "android.os.Build";

    /// To be called on the client's thread; the reader that it gives, on the worker's.
    internal static Func<Properties> CreateReader(AppHost host) => host.Phone is { } phone
        ? () => PlatformThread.Run(phone, () => Read(phone, host.AppId, host.AppVersion, host.DeviceModel))
        : () => ReadDesktop(host);

    static Properties ReadDesktop(AppHost host)
    {
        var system = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
        var language = CultureInfo.InstalledUICulture.Name;
        return Snapshot(host.AppId, host.AppVersion, brand: null, host.DeviceModel, system,
            Environment.OSVersion.Version.ToString(), category: null, language == "" ? null : language,
            (int)TimeProvider.System.GetLocalNow().Offset.TotalSeconds);
    }

    internal static Properties Read(IPhone phone, string appId, string version, string? modelFallback)
    {
        var model = ReadSafely(() => phone.StaticField(Build, "MODEL"));
        return Snapshot(appId, version,
            ReadSafely(() => phone.StaticField(Build, "BRAND")),
            string.IsNullOrEmpty(model) ? modelFallback : model,
            "Android", ReadSafely(() => phone.StaticField(Build + "$VERSION", "RELEASE")),
            ReadSafely(() => Category(phone.SmallestScreenWidth)),
            ReadSafely(() => phone.Language),
            ReadSafely<int?>(() =>
                phone.TimeZoneOffset(TimeProvider.System.GetUtcNow().ToUnixTimeMilliseconds()) / 1000));
    }

    internal static Properties Snapshot(string appId, string appVersion, string? brand, string? model, string os,
        string? osVersion, string? category, string? language, int? timeZoneOffsetSeconds) => new()
    {
        ["app_id"] = appId,
        ["app_version"] = appVersion,
        ["device.category"] = category,
        ["device.user_default_language"] = Language(language),
        ["device.mobile_brand_name"] = Brand(brand),
        ["device.mobile_marketing_name"] = model,
        ["device.mobile_model_name"] = model,
        ["device.mobile_os_hardware_model"] = model,
        ["device.operating_system"] = os,
        ["device.operating_system_version"] = osVersion == null ? null : $"{os} {osVersion}",
        ["device.time_zone_offset_seconds"] = timeZoneOffsetSeconds,
    };

    static string? Brand(string? text) =>
        string.IsNullOrEmpty(text) ? text : char.ToUpperInvariant(text[0]) + text[1..];

    static string? Language(string? text) => text?.Replace('_', '-').ToLowerInvariant();

    static string? Category(int width) => width < 1 ? null : width < 600 ? "mobile" : "tablet";

    static T? ReadSafely<T>(Func<T> read)
    {
        try { return read(); }
        catch (Exception) { return default; }
    }

    /// Adds what a native function of an iPhone tells as JSON.
    internal static void ReadIos(IDictionary<string, object?> target, Func<nint> read, Action<nint> free)
    {
        using var json = JsonDocument.Parse(NativeText.Take(read, free) ?? "{}");
        foreach (var property in json.RootElement.EnumerateObject())
            target[property.Name] = new RawJson(property.Value.GetRawText());
    }
}
