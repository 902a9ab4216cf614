using Orvane.Tracking;

namespace Orvane.Services;

/// Counts what players do, without knowing who they are.
public interface IProductAnalytics
{
    /// Whether `Prepare` has succeeded.
    bool IsReady { get; }

    /// Remote values come from the same vendor and need this first. False when the service can't be used here.
    Task<bool> Prepare();

    /// The name under which the service knows this installation.
    Task<string> GetInstanceId();

    void LogEvent(string name, params EventParameter[] parameters);
    void SetUserProperty(string name, string? value);
}
