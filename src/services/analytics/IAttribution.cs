using Orvane.Tracking;

namespace Orvane.Services;

/// Tells which advertisement brought the player, and what became of it.
public interface IAttribution
{
    void Start(string appToken, AdjustEnvironment environment, bool allowSuppressLogLevel);

    /// Null when the player came without an advertisement.
    Task<Attribution?> GetAttribution();

    /// The name under which the service knows this device.
    Task<string> GetDeviceId();

    /// The service knows an event by its token, which is secret; the name is for people.
    void TrackEvent(string name, string token);
    void TrackAdRevenue(AdRevenue revenue);
}

public sealed record Attribution(string Network, string Campaign);

public sealed record AdRevenue(string Source, double Revenue, string Currency, string Network, string Placement,
    string AdUnit);
