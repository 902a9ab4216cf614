/*
 * Answers attribution calls without a network: what is reported goes to ServiceLog, and questions
 * pass LocalServices.RequireWorking before they get a fixed answer.
 */
using Orvane.Tracking;

namespace Orvane.Services;

/// Attribution on this computer: nobody here has come through an advertisement.
sealed class LocalAttribution : IAttribution
{
    const string Service = "attribution";

    public void Start(string appToken, AdjustEnvironment environment, bool allowSuppressLogLevel) =>
        ServiceLog.Write(Service, "start", ("environment", environment.ToString()));

    /// <summary>
    /// Not async, so an exception from RequireWorking leaves the call itself and not the returned
    /// task.
    /// </summary>
    public Task<Attribution?> GetAttribution()
    {
        LocalServices.RequireWorking("Attribution");
        return Task.FromResult<Attribution?>(null);
    }

    public Task<string> GetDeviceId()
    {
        LocalServices.RequireWorking("Attribution");
        return Task.FromResult(Installation.Id);
    }

    /// <summary>
    /// The token is secret, so the log gets just the name.
    /// </summary>
    public void TrackEvent(string name, string token) => ServiceLog.Write(Service, name);

    public void TrackAdRevenue(AdRevenue revenue) => ServiceLog.Write(Service, "ad revenue",
        ("source", revenue.Source), ("revenue", revenue.Revenue), ("currency", revenue.Currency),
        ("network", revenue.Network), ("placement", revenue.Placement), ("unit", revenue.AdUnit));
}
