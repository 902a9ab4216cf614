namespace Orvane.Services;

/// Shows advertisements.
public interface IAdNetwork
{
    /// In reports.
    string Name { get; }

    /// Done when the ad has closed, always in a later frame. It never fails: then there was no ad.
    Task<AdResult> Show(AdFormat format, string placement);

    void ShowBanner(string placement);
    void HideBanner();
}

public enum AdFormat { Inter, Reward, AppOpen }

/// `Completed` earns the reward, `Closed` was left too early, `None` means that there was no ad to show.
public enum AdOutcome { Completed, Closed, None }

/// What the impression has paid, in US dollars.
public readonly record struct AdResult(AdOutcome Outcome, double Revenue = 0);
