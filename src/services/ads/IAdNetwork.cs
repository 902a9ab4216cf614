namespace Orvane.Services;

/// Shows advertisements. An ad network is a class over this with a constructor without parameters; the setting
/// "ad_network" names it. Its keys come from `ServiceSettings`. Whatever it fails at counts as no ad.
public interface IAdNetwork
{
    /// In reports.
    string Name { get; }

    /// What the player is asked before `Start`, in his language; empty when the privacy notice says it all.
    string ConsentQuestion => "";

    /// Once, after the player has agreed.
    Task Start() => Task.CompletedTask;

    /// True once there is an ad to show. After 5 s the game shows one of its own instead.
    Task<bool> Prepare(AdFormat format, string placement) => Task.FromResult(true);

    /// Done when the ad has closed.
    Task<AdResult> Show(AdFormat format, string placement);

    /// False without a banner for this place.
    bool ShowBanner(string placement) => false;
    void HideBanner() { }

    /// An advertisement that lies in a screen, made below `place` and as large; null without one.
    SceneObject? MakeCard(string placement, Transform place) => null;
}

public enum AdFormat { Inter, Reward, AppOpen }

/// `Completed` earns the reward, `Closed` was left too early, `None` means that there was no ad to show.
public enum AdOutcome { Completed, Closed, None }

/// What the impression has paid, in US dollars; nothing when nobody pays for it.
public readonly record struct AdResult(AdOutcome Outcome, double? Revenue = null);
