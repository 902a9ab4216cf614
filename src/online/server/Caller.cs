namespace Lavafall.Online.Server;

/// Who asks, by the token of his sign-in. Whoever sends something is known before any of it is read: otherwise a made-up
/// token would be enough to fill the server's memory.
sealed record Caller(string Token)
{
    /// Called for a parameter of this type, ahead of the one that stands for the body.
    public static async ValueTask<Caller> BindAsync(HttpContext context)
    {
        var token = TokenOf(context.Request) ?? throw new OnlineException(OnlineFailure.SignedOut, "This needs a sign-in.");
        if (!HttpMethods.IsGet(context.Request.Method))
            await context.RequestServices.GetRequiredService<IAccounts>().Find(token);
        return new Caller(token);
    }

    internal static string? TokenOf(HttpRequest request) =>
        request.Headers.Authorization.ToString().Split(' ') is ["Bearer", { Length: Secret.Length } token] ? token : null;
}
