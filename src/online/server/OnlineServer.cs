using System.Globalization;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.RateLimiting;

namespace Lavafall.Online.Server;

/// The store behind addresses of its own. All rules are the store's; here are only limits to how much and how often.
public static class OnlineServer
{
    const string SignIns = "sign-ins", Changes = "changes";
    const int LongestMessage = 4096;

    public static async Task<WebApplication> Build(string[] args, TimeProvider? time = null)
    {
        var builder = WebApplication.CreateBuilder(args);
        builder.Logging.AddFilter("Microsoft.AspNetCore", LogLevel.Warning);     // not four lines for each request
        var store = await OnlineStore.Open(Database(builder.Configuration), time);
        builder.Services.AddRateLimiter(limits => Limit(limits, builder.Configuration));
        builder.WebHost.ConfigureKestrel(kestrel => kestrel.Limits.MaxRequestBodySize = LongestMessage);

        var app = builder.Build();
        app.Lifetime.ApplicationStopped.Register(store.Dispose);
        // Behind a proxy on this machine, the sender is whom the proxy names.
        app.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        app.Use(Explain);
        app.UseRateLimiter();
        MapAccounts(app, store.Accounts);
        MapScores(app, store.Scores);
        MapFiles(app, store.Files);
        return app;
    }

    /// SQLite in one file, unless "Postgres" names a database.
    internal static Database Database(IConfiguration settings) =>
        settings["Postgres"] is { Length: > 0 } address
            ? new PostgresDatabase(address)
            : new SqliteDatabase(settings["Data"] ?? "online.db");

    static void MapAccounts(WebApplication app, IAccounts accounts)
    {
        app.MapPost("/accounts", accounts.Create).RequireRateLimiting(SignIns);
        app.MapPost("/codes", async (KeyMessage message) => new CodeMessage(await accounts.RequestCode(message.PlayerKey)))
            .RequireRateLimiting(SignIns);
        app.MapPost("/sign-ins", (CodeMessage message, HttpRequest request) =>
            accounts.SignIn(message.Code, TokenOrNone(request))).RequireRateLimiting(SignIns);
        app.MapGet("/account", (HttpRequest request) => accounts.Find(Token(request)));
        app.MapPost("/account/links", (CodeMessage message, HttpRequest request) =>
            accounts.Link(Token(request), message.Code)).RequireRateLimiting(SignIns);
        app.MapPut("/account/name", (NameMessage message, HttpRequest request) =>
            accounts.SetName(Token(request), message.Name)).RequireRateLimiting(Changes);
    }

    static void MapScores(WebApplication app, IScores scores)
    {
        app.MapPut("/scores/{table}/own", (string table, ScoreMessage message, HttpRequest request) =>
            scores.Submit(Token(request), table, message.Score, message.SeasonEnd)).RequireRateLimiting(Changes);
        app.MapGet("/scores/{table}/own", (string table, HttpRequest request) => scores.Own(Token(request), table));
        app.MapGet("/scores/{table}", (string table, int offset, int limit, HttpRequest request) =>
            scores.Page(Token(request), table, offset, limit));
    }

    static void MapFiles(WebApplication app, IFiles files)
    {
        app.MapPut("/files/{name}", async (string name, HttpContext context) =>
        {
            var token = Token(context.Request);
            if (!long.TryParse(context.Request.Headers[Headers.Version], CultureInfo.InvariantCulture, out var seen))
                throw new OnlineException(OnlineFailure.Refused, $"The header {Headers.Version} is missing.");
            context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize =
                SavedFile.LongestContent;
            using var content = new MemoryStream();
            await context.Request.Body.CopyToAsync(content);
            context.Response.Headers[Headers.Version] = $"{await files.Save(token, name, content.ToArray(), seen)}";
        }).RequireRateLimiting(Changes);
        app.MapGet("/files/{name}", async (string name, HttpContext context) =>
        {
            var file = await files.Load(Token(context.Request), name);
            context.Response.Headers[Headers.Version] = $"{file.Version}";
            context.Response.Headers[Headers.Saved] = $"{file.Saved.ToUnixTimeMilliseconds()}";
            return Results.Bytes(file.Content);
        });
    }

    static string Token(HttpRequest request) => TokenOrNone(request)
        ?? throw new OnlineException(OnlineFailure.SignedOut, "This needs a sign-in.");

    static string? TokenOrNone(HttpRequest request) =>
        request.Headers.Authorization.ToString().Split(' ') is ["Bearer", var token] ? token : null;

    /// In one minute: sign-ins from one address, changes from one player.
    static void Limit(RateLimiterOptions limits, IConfiguration settings)
    {
        limits.RejectionStatusCode = StatusCodes.Status429TooManyRequests;
        limits.AddPolicy(SignIns, context => Each(
            context.Connection.RemoteIpAddress?.ToString() ?? "", settings.GetValue("SignInsPerMinute", 30)));
        limits.AddPolicy(Changes, context => Each(
            context.Request.Headers.Authorization.ToString(), settings.GetValue("ChangesPerMinute", 60)));
    }

    static RateLimitPartition<string> Each(string sender, int permits) =>
        RateLimitPartition.GetFixedWindowLimiter(sender, _ =>
            new FixedWindowRateLimiterOptions { PermitLimit = permits, Window = TimeSpan.FromMinutes(1) });

    static async Task Explain(HttpContext context, RequestDelegate next)
    {
        try { await next(context); }
        catch (OnlineException failure)
        {
            var message = failure.Message;
            if (failure.Failure == OnlineFailure.Broken)
            {
                context.RequestServices.GetRequiredService<ILogger<OnlineStore>>().LogError(failure, "{Message}", message);
                message = "The server has a fault. Try again later.";
            }
            await Answer(StatusOf(failure.Failure), new FailureMessage(failure.Failure, message));
        }
        catch (BadHttpRequestException failure)
        {
            await Answer(failure.StatusCode, new FailureMessage(OnlineFailure.Refused, failure.Message));
        }

        Task Answer(int status, FailureMessage message)
        {
            context.Response.StatusCode = status;
            return context.Response.WriteAsJsonAsync(message);
        }
    }

    static int StatusOf(OnlineFailure failure) => failure switch
    {
        OnlineFailure.SignedOut => StatusCodes.Status401Unauthorized,
        OnlineFailure.Missing => StatusCodes.Status404NotFound,
        OnlineFailure.Broken => StatusCodes.Status500InternalServerError,
        OnlineFailure.AlreadyLinked or OnlineFailure.Outdated => StatusCodes.Status409Conflict,
        _ => StatusCodes.Status400BadRequest,
    };
}
