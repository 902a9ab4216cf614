using System.Globalization;
using Orvane.Services;
using Orvane.Tracking;

namespace Lavafall.Services.Tests;

/// Product analytics and attribution that only remember what they were told, a line for each call. Texts stand in
/// quotes, fractions have a point: the service tells them from whole numbers too.
sealed class RecordedServices : IProductAnalytics, IAttribution
{
    readonly List<string> lines = [];

    internal RecordedServices() => (OutsideServices.Analytics, OutsideServices.Attribution) = (this, this);

    internal Attribution? Attribution { get; init; }
    public bool IsReady { get; init; } = true;

    /// What came since the last call.
    internal string[] Take()
    {
        string[] taken = [.. lines];
        lines.Clear();
        return taken;
    }

    public void LogEvent(string name, params EventParameter[] parameters) =>
        lines.Add(string.Join(" ", [name, .. Array.ConvertAll(parameters, one => $"{one.Name}={Written(one.Value)}")]));

    public void SetUserProperty(string name, string? value) => lines.Add($"user {name}={value}");
    public void TrackEvent(string name, string token) => lines.Add($"attribution {name}");
    public void TrackAdRevenue(AdRevenue revenue) => lines.Add(revenue.ToString());
    public void Start(string appToken, AdjustEnvironment environment, bool allowSuppressLogLevel) =>
        lines.Add($"start {environment} {allowSuppressLogLevel}");

    public Task<bool> Prepare() => Task.FromResult(IsReady);
    public Task<string> GetInstanceId() => Task.FromResult("instance");
    public Task<string> GetDeviceId() => Task.FromResult("device");
    public Task<Attribution?> GetAttribution() => Task.FromResult(Attribution);

    static string Written(object? value) => value switch
    {
        string text => $"\"{text}\"",
        double number => number.ToString("0.0###", CultureInfo.InvariantCulture),
        _ => $"{value}",
    };
}
