using System.Net;
using Microsoft.AspNetCore.HttpOverrides;
using IPNetwork = System.Net.IPNetwork;

namespace Lavafall.Online.Server;

/// Behind a proxy, the sender is whom the proxy names: all its players would share one limit otherwise. Anybody can send
/// such a name, so only proxies on this machine are believed, and those of the setting, as in "10.0.0.7, 10.1.0.0/16".
static class Proxies
{
    internal static ForwardedHeadersOptions Believed(string? setting)
    {
        var options = new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor, ForwardLimit = null };
        foreach (var proxy in (setting ?? "").Split([',', ' '], StringSplitOptions.RemoveEmptyEntries))
            if (IPAddress.TryParse(proxy, out var address)) options.KnownProxies.Add(address);
            else if (IPNetwork.TryParse(proxy, out var network)) options.KnownIPNetworks.Add(network);
            else
                throw new ArgumentException($"The setting Proxies names \"{proxy}\", which is neither an address, as "
                    + "10.0.0.7, nor a network, as 10.1.0.0/16.");
        return options;
    }
}
