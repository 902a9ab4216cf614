using Lavafall.Engine;

namespace Orvane.Services;

/// There are no ads on this computer: each one ends in the next frame, as "ad_outcome" in the settings says.
sealed class LocalAdNetwork : IAdNetwork
{
    const string Service = "ads";

    public string Name => "local";

    internal AdOutcome Outcome { get; set; } = ServiceSettings.Choice("ad_outcome", AdOutcome.Completed);

    /// Nobody pays for them; tests do.
    internal double Revenue { get; set; }

    public async Task<AdResult> Show(AdFormat format, string placement)
    {
        await Frames.Next();
        var outcome = LocalServices.Health == ServiceHealth.Working ? Outcome : AdOutcome.None;
        ServiceLog.Write(Service, format.ToString(), ("placement", placement), ("outcome", outcome.ToString()));
        return new(outcome, outcome == AdOutcome.None ? 0 : Revenue);
    }

    public void ShowBanner(string placement) => ServiceLog.Write(Service, "show banner", ("placement", placement));
    public void HideBanner() => ServiceLog.Write(Service, "hide banner");
}
