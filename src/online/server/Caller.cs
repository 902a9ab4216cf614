using System.Threading.RateLimiting;

namespace Lavafall.Online.Server;

/// Who asks, by the token of his sign-in. Whoever changes something is known before any of what he sends is read: otherwise
/// a made-up token would be enough to fill the server's memory.
sealed record Caller(string Token)
{
    /// Called for a parameter of this type, ahead of the one that stands for the body.
    public static async ValueTask<Caller> BindAsync(HttpContext context)
    {
        var token = TokenOf(context.Request) ?? throw new OnlineException(OnlineFailure.SignedOut, "This needs a sign-in.");
        if (!HttpMethods.IsGet(context.Request.Method))
        {
            var services = context.RequestServices;
            var player = await services.GetRequiredService<IAccounts>().Find(token);
            using var change = services.GetRequiredService<PartitionedRateLimiter<Player>>().AttemptAcquire(player);
            if (!change.IsAcquired)
                throw new OnlineException(OnlineFailure.TooMany, "The player changes something too often.");
        }
        return new Caller(token);
    }

    internal static string? TokenOf(HttpRequest request) =>
        request.Headers.Authorization.ToString().Split(' ') is ["Bearer", { Length: Secret.Length } token] ? token : null;
}
