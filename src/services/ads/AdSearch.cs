namespace Orvane.Monetization;

/// Finds an ad and shows it: one of the network in use, or of the game itself when that network has none, takes too long
/// or fails.
static class AdSearch
{
    const float Patience = 5;

    /// Who has shown it, by his name in reports, and how it ended.
    internal static async Task<(string Network, AdResult Result)> Show(AdFormat format, string placement)
    {
        var network = OutsideServices.Ads;
        if (AdNetworks.IsOutside(network))
        {
            using var cover = AdCover.Open();
            var result = await TryOutside(network, cover, format, placement);
            if (result.Outcome != AdOutcome.None || cover.GivenUp.IsCompleted) return (network.Name, result);
            network = OutsideServices.HouseAds;
        }
        return (network.Name, await network.Show(format, placement));
    }

    /// The player can always give up, also when the network never answers.
    static async Task<AdResult> TryOutside(IAdNetwork network, AdCover cover, AdFormat format, string placement)
    {
        try
        {
            var search = network.Prepare(format, placement);
            await Task.WhenAny(search, cover.GivenUp, Frames.UnscaledSeconds(Patience));
            if (!search.IsCompleted || !await search) return new(AdOutcome.None);
            var ad = network.Show(format, placement);
            return await Task.WhenAny(ad, cover.GivenUp) == ad ? await ad : new(AdOutcome.Closed);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, null, $"showing an ad of {network.Name}");
            return new(AdOutcome.None);
        }
    }
}
