namespace Orvane.Services;

/// Ads that nobody sees: each one ends in the next frame, as "ad_outcome" in the settings says. For tests.
sealed class UnseenAds : IAdNetwork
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
        return new(outcome, outcome == AdOutcome.None ? null : Revenue);
    }

    public bool ShowBanner(string placement)
    {
        ServiceLog.Write(Service, "show banner", ("placement", placement));
        return true;
    }

    public void HideBanner() => ServiceLog.Write(Service, "hide banner");
}
