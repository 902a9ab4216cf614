using System.Net;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.RateLimiting;
using KestrelServerLimits = Microsoft.AspNetCore.Server.Kestrel.Core.KestrelServerLimits;

namespace Lavafall.Online.Server;

/// How much and how often somebody may ask. His address always counts: tokens are easily made up.
static class Limits
{
    internal const string SignIns = "sign-ins";

    /// Of a request. As much may wait in memory before anybody reads it, on each connection.
    internal const int LongestHead = 16 << 10;
    const int LongestMessage = 4096, FilesAtOnce = 8, FilesWaiting = 100;

    internal static void Set(KestrelServerLimits limits)
    {
        limits.MaxRequestBodySize = LongestMessage;
        limits.MaxRequestBufferSize = limits.MaxRequestHeadersTotalSize = LongestHead;
    }

    /// In one minute, requests and sign-ins. Files are large, so that an address waits with more than a few at once.
    internal static void Set(RateLimiterOptions limits, IConfiguration settings)
    {
        limits.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limits.GlobalLimiter = PartitionedRateLimiter.CreateChained(
            PartitionedRateLimiter.Create<HttpContext, string>(context =>
                EachMinute(AddressOf(context), settings.GetValue("RequestsPerMinute", 1000))),
            PartitionedRateLimiter.Create<HttpContext, string>(context =>
                context.Request.Path.StartsWithSegments("/files")
                    ? RateLimitPartition.GetConcurrencyLimiter(AddressOf(context), _ =>
                        new ConcurrencyLimiterOptions { PermitLimit = FilesAtOnce, QueueLimit = FilesWaiting })
                    : RateLimitPartition.GetNoLimiter("")));
        limits.AddPolicy(SignIns, context => EachMinute(AddressOf(context), settings.GetValue("SignInsPerMinute", 30)));
    }

    /// In one minute, by one player.
    internal static PartitionedRateLimiter<Player> Changes(IConfiguration settings) =>
        PartitionedRateLimiter.Create<Player, string>(player =>
            EachMinute(player.Id, settings.GetValue("ChangesPerMinute", 60)));

    /// A saved file. The connection of who sends too slowly ends: otherwise files that never end would fill the memory.
    internal static async Task<byte[]> ReadFile(HttpContext context, TimeSpan longest)
    {
        using var patience = new CancellationTokenSource(longest);
        using var end = patience.Token.Register(context.Abort);
        using var content = new MemoryStream();
        await context.Request.Body.CopyToAsync(content);
        return content.ToArray();
    }

    static RateLimitPartition<string> EachMinute(string sender, int permits) =>
        RateLimitPartition.GetFixedWindowLimiter(sender, _ =>
            new FixedWindowRateLimiterOptions { PermitLimit = permits, Window = TimeSpan.FromMinutes(1) });

    /// Of an IPv6 address the half that a provider gives: the player's computer chooses the other as it likes.
    static string AddressOf(HttpContext context)
    {
        var address = context.Connection.RemoteIpAddress ?? IPAddress.None;
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        var bytes = address.GetAddressBytes();
        return Convert.ToHexString(bytes, 0, Math.Min(bytes.Length, 8));
    }
}
