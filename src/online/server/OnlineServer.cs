/*
 * Builds a web application that hands HTTP requests to an OnlineStore. A request passes the
 * forwarded headers, Failures.Explain and the rate limiter before it reaches its address, where a
 * Caller parameter demands a token. The addresses, messages and headers are the counterpart of
 * OnlineClient, and both sides have to change together.
 */
using System.Globalization;
using Microsoft.AspNetCore.Mvc;

namespace Lavafall.Online.Server;

/// The store behind addresses of its own. All rules are the store's; here are only limits to how much and how often.
public static class OnlineServer
{
    /// <summary>
    /// Opens the store but doesn't start listening; that is left to whoever gets the application.
    /// </summary>
    public static async Task<WebApplication> Build(string[] args, TimeProvider? time = null)
    {
        var builder = WebApplication.CreateBuilder(args);
        var settings = builder.Configuration;
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning);     // not four lines for each request
        var store = await OnlineStore.Open(Database(settings), time);
        // Caller takes both of these from the services when a request changes something: the
        // accounts to find the player, the limiter to count his changes.
        builder.Services.AddSingleton(store.Accounts).AddSingleton(Limits.Changes(settings));
        builder.Services.ConfigureHttpJsonOptions(json => Messages.BeStrict(json.SerializerOptions));
        builder.Services.Configure<RouteHandlerOptions>(routes => routes.ThrowOnBadRequest = true);     // for Failures
        builder.Services.AddRateLimiter(limits => Limits.Set(limits, settings));
        // Sets 4096 bytes as the longest body for ordinary messages; MapFiles raises that for
        // uploads.
        builder.WebHost.ConfigureKestrel(kestrel => Limits.Set(kestrel.Limits))
            .UseSockets(sockets => sockets.MaxReadBufferSize = Limits.LongestHead);

        var app = builder.Build();
        // Stopped, not stopping: requests still running at shutdown need the store.
        app.Lifetime.ApplicationStopped.Register(store.Dispose);
        // Has to come before the limiter, which counts by the connection's address: behind a
        // proxy, players would otherwise share one allowance.
        app.UseForwardedHeaders(Proxies.Believed(settings["Proxies"]));
        // Stands outside the limiter and the addresses, so that it catches what they throw. A
        // refusal by the limiter is no exception and leaves as a bare 429.
        app.Use(Failures.Explain);
        app.UseRateLimiter();
        MapAccounts(app, store.Accounts);
        MapScores(app, store.Scores);
        MapFiles(app, store.Files, TimeSpan.FromSeconds(settings.GetValue("UploadSeconds", 60)));
        return app;
    }

    /// SQLite in one file, unless "Postgres" names a database.
    internal static Database Database(IConfiguration settings) =>
        settings["Postgres"] is { Length: > 0 } address
            ? new PostgresDatabase(address)
            : new SqliteDatabase(settings["Data"] ?? "online.db");

    /// <summary>
    /// Whatever makes an account or tries a code or key also counts against the stricter limit for
    /// sign-ins, 30 a minute unless set otherwise.
    /// </summary>
    static void MapAccounts(WebApplication app, IAccounts accounts)
    {
        app.MapPost("/accounts", accounts.Create).RequireRateLimiting(Limits.SignIns);
        app.MapPost("/codes", async (KeyMessage message) => new CodeMessage(await accounts.RequestCode(message.PlayerKey)))
            .RequireRateLimiting(Limits.SignIns);
        // Takes no Caller, because a player without a token must get in too. A header that doesn't
        // have the form of a token counts as none.
        app.MapPost("/sign-ins", (SignInMessage message, HttpRequest request) =>
            accounts.SignIn(message.Code, Caller.TokenOf(request), message.CreateAccount)).RequireRateLimiting(Limits.SignIns);
        // For a GET, Caller checks only the form of the token; whether it leads to an account is
        // for the store to find out.
        app.MapGet("/account", (Caller caller) => accounts.Find(caller.Token));
        app.MapPost("/account/links", (Caller caller, CodeMessage message) =>
            accounts.Link(caller.Token, message.Code)).RequireRateLimiting(Limits.SignIns);
        app.MapPut("/account/key", (Caller caller, KeyMessage message) =>
            accounts.ReplaceKey(caller.Token, message.PlayerKey)).RequireRateLimiting(Limits.SignIns);
        app.MapPut("/account/name", (Caller caller, NameMessage message) =>
            accounts.SetName(caller.Token, message.Name));
    }

    static void MapScores(WebApplication app, IScores scores)
    {
        app.MapPut("/scores/{table}/own", (Caller caller, string table, ScoreMessage message) =>
            scores.Submit(caller.Token, table, message.Score, message.SeasonEnd));
        app.MapGet("/scores/{table}/own", (Caller caller, string table) => scores.Own(caller.Token, table));
        // Without a whole number for offset and limit the request fails as Refused, with status
        // 400.
        app.MapGet("/scores/{table}", (Caller caller, string table, int offset, int limit) =>
            scores.Page(caller.Token, table, offset, limit));
    }

    static void MapFiles(WebApplication app, IFiles files, TimeSpan longestUpload)
    {
        // Takes the HttpContext instead of a body parameter, so nothing of the file is read until
        // the caller and the version are known. The route's own size limit replaces the 4096
        // bytes.
        app.MapPut("/files/{name}", async (Caller caller, string name, HttpContext context) =>
        {
            // A missing header can't be parsed either. It mustn't pass for 0, which claims that no
            // version was seen.
            if (!long.TryParse(context.Request.Headers[Headers.Version], CultureInfo.InvariantCulture, out var seen))
                throw new OnlineException(OnlineFailure.Refused, $"The header {Headers.Version} is missing.");
            var content = await Limits.ReadFile(context, longestUpload);
            // The new version is the whole answer. If Save fails, as with Outdated, the header
            // isn't set and Failures answers.
            context.Response.Headers[Headers.Version] = $"{await files.Save(caller.Token, name, content, seen)}";
        }).WithMetadata(new RequestSizeLimitAttribute(SavedFile.LongestContent));
        app.MapGet("/files/{name}", async (Caller caller, string name, HttpResponse response) =>
        {
            var file = await files.Load(caller.Token, name);
            // Headers go out ahead of the body, so they are set before the result writes the
            // bytes.
            response.Headers[Headers.Version] = $"{file.Version}";
            response.Headers[Headers.Saved] = $"{file.Saved.ToUnixTimeMilliseconds()}";
            return Results.Bytes(file.Content);
        });
    }
}
