namespace Orvane.Monetization;

/// Which advertisements the player sees, as the setting "ad_network" says: the game's own, none, or those of an ad
/// network, by the name of its class.
static class AdNetworks
{
    const string Setting = "ad_network", House = "house", None = "none";

    /// Rewards come without an ad then.
    internal static bool AreOff => Is(None);

    /// Those that need nobody else.
    internal static IAdNetwork Own => IsUnseen ? new UnseenAds() : OutsideServices.HouseAds;

    static bool IsUnseen => ServiceSettings.Text("ad_outcome") != "";

    internal static bool IsOutside(IAdNetwork network) => network is not (UnseenAds or DataAsset);

    /// The network that has been set, before its start.
    internal static IAdNetwork? FindOutside()
    {
        if (IsUnseen || AreOff || Is(House) || Is("")) return null;
        var known = Content.ClassesOf<IAdNetwork>();
        known.RemoveAll(static type => type == typeof(UnseenAds) || type.IsSubclassOf(typeof(DataAsset)));
        if (known.Find(static type => Is(type.Name)) is { } found) return (IAdNetwork)Activator.CreateInstance(found)!;
        Log.Warning($"There is no ad network \"{ServiceSettings.Text(Setting)}\"; the game shows its own ads. "
            + $"{Setting} may be {string.Join(", ", [House, None, .. known.ConvertAll(static type => type.Name)])}.");
        return null;
    }

    static bool Is(string name) => ServiceSettings.Text(Setting).Equals(name, StringComparison.OrdinalIgnoreCase);
}
