/*
 * Stands behind IProductAnalytics by writing events and changed user properties to ServiceLog.
 * Logging doesn't look at IsReady, so it works before `Prepare` as well.
 */
using Orvane.Tracking;

namespace Orvane.Services;

/// Product analytics on this computer. A user property is written down only when it changes.
sealed class LocalAnalytics : IProductAnalytics
{
    const string Service = "analytics";
    readonly Dictionary<string, string?> properties = [];

    public bool IsReady { get; private set; }

    /// <summary>
    /// Sets IsReady and returns the same value; any health but Failing counts as ready.
    /// </summary>
    public Task<bool> Prepare() => Task.FromResult(IsReady = LocalServices.Health != ServiceHealth.Failing);

    public Task<string> GetInstanceId()
    {
        LocalServices.RequireWorking("Product analytics");
        return Task.FromResult(Installation.Id);
    }

    public void LogEvent(string name, params EventParameter[] parameters) =>
        ServiceLog.Write(Service, name, Array.ConvertAll(parameters, one => (one.Name, one.Value)));

    public void SetUserProperty(string name, string? value)
    {
        // A first null is still written, since TryGetValue finds no entry for it; a second null is
        // not.
        if (properties.TryGetValue(name, out var known) && known == value) return;
        properties[name] = value;
        ServiceLog.Write(Service, "user property", (name, value));
    }
}
