/*
 * Runs the game's analytics client against a SegmentServer held in memory, which takes the place
 * of the network behind SecureRequest. The constructor fills environment variables and content
 * assets. Start then leaves a country on disk, makes the reports, gives consent and waits until
 * the client holds its folder. Most of the work happens on other threads, so tests change the fake
 * server's answer and poll with RunUntil, which keeps the game's frames going. Environment and
 * SecureRequest.Network belong to the whole process, not to one test object.
 */
using System.Net;
using System.Security.Cryptography;
using System.Text;
using Lavafall.Engine;
using Orvane;
using Orvane.Tracking;
using Quenbys.Analytics;
using Quenbys.Analytics.Tests;

namespace Lavafall.Services.Tests;

/// The events client in the game. Its server can't be reached; the country is known from an earlier day.
public sealed class EventsClientTests : IDisposable
{
    /// <summary>
    /// The client gets Endpoint through the environment, and Queue hashes the same text to find the
    /// client's folder. The two must stay equal to the letter, or Start writes the country where
    /// the client doesn't look.
    /// </summary>
    const string Endpoint = "https://127.0.0.1:9/push", Setting = "LAVAFALL_REALTIME_ENDPOINT",
        Key = "LAVAFALL_REALTIME_API_KEY";

    /// <summary>
    /// Initialisers run from top to bottom: the game exists before RecordedServices puts itself
    /// into OutsideServices, and both exist before the constructor touches Content.
    /// </summary>
    readonly TestGame game = TestGame.OnGameContent(("reports", """{ "QuenbyDP01": {} }"""));
    readonly RecordedServices services = new();
    readonly SegmentServer server = new();

    public EventsClientTests()
    {
        Environment.SetEnvironmentVariable(Setting, Endpoint);
        Environment.SetEnvironmentVariable(Key, "any key");
        SecureRequest.Network = server;
        Content.Asset<StringVariable>("remote_config_proxy_server_url").Value = "https://segments.example/ask";
        Content.Asset<StringVariable>("remote_config_is_apply_dp01_rule").Value = " True";
        // The blank shows whether the address is escaped: the question must carry uid=a%20b.
        Content.Asset<StringVariable>("user_pseudo_id").Value = "a b";
        Content.Asset<BoolVariable>("remote_config_is_fetch_completed").Value = true;
    }

    public void Dispose()
    {
        // Null removes a variable. A value left behind would be seen by tests that run later in
        // this process.
        Environment.SetEnvironmentVariable(Setting, null);
        Environment.SetEnvironmentVariable(Key, null);
        game.EndCleanly();
    }

    string Events => Path.Combine(game.DataFolder, "RealtimeEvents");

    /// Where the client keeps what it has to report.
    string Queue => Directory.CreateDirectory(Path.Combine(Events,
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Endpoint))))).FullName;

    /// <summary>
    /// Both settings in one text, so that one comparison covers the pair: "600 8" as designed, "45
    /// 3" after an answer with these numbers.
    /// </summary>
    static string Intervals => Content.Asset<StringVariable>("interstitial_interval_times").Value + " "
        + Content.Asset<StringVariable>("interstitial_interval_levels").Value;

    void MakeReports() => game.Runtime.AsGame(() => Content.Make("reports"));

    void Ask() => game.Runtime.AsGame(() => Content.Asset<ScriptableEventNoParam>("request_segment").Raise());

    void Agree() => game.Runtime.AsGame(TrackingConsent.Give);

    void Start()
    {
        // The country must lie in the folder before the client starts. It comes back as country=VN
        // in the question to the server.
        File.WriteAllText(Path.Combine(Queue, "country-code.txt"), "VN");
        MakeReports();
        Agree();
        WaitForClient();
    }

    void WaitForClient()
    {
        // Frames run only during this first wait. Ready.Wait() then blocks the thread without
        // them, so Ready has to complete on other threads.
        RunUntil(() => File.Exists(Path.Combine(Queue, "queue.lock")));
        QuenbysTracker.Ready.Wait();
    }

    /// Other threads need real time.
    void RunUntil(Func<bool> isSo) => Assert.True(SpinWait.SpinUntil(() =>
    {
        // Frames come first and the condition is looked at last, so it sees what this round has
        // done. After 30 seconds the assertion fails instead of hanging.
        game.Frames();
        Thread.Sleep(5);
        return isSo();
    }, TimeSpan.FromSeconds(30)));

    [Fact]
    public void Nothing_is_kept_or_sent_before_the_player_has_agreed()
    {
        MakeReports();
        game.Run(1);
        // Looks at Events because reading Queue would itself create the folder.
        Assert.False(Directory.Exists(Events));

        // With consent the same set-up does start a client, so it was the missing consent that
        // kept the folder away.
        Agree();
        WaitForClient();
    }

    [Fact]
    public void Without_an_address_there_is_no_client()
    {
        Environment.SetEnvironmentVariable(Setting, null);
        MakeReports();
        Agree();
        game.Run(1);
        Ask();
        Assert.False(Directory.Exists(Events));
        Assert.Empty(game.Warnings);
    }

    [Fact]
    public void Group_of_the_player_sets_the_pace_of_ads()
    {
        server.Answer = """{ "realtimeSegment": "whale", "config": { "intervalSeconds": 45, "intervalLevels": 3 }, "more": 1 }""";
        Start();
        RunUntil(() => Intervals == "45 3");
        // The -1 is what goes out as long as the test has set no first_inter_ecpm. Assert.Single
        // also proves that the start led to just one question.
        Assert.Equal("https://segments.example/ask?uid=a%20b&country=VN&first_inter_ecpm=-1",
            Assert.Single(server.Asked));
        // Only the last two lines count here; whatever was recorded before them is ignored. The
        // answer names no variants, so that property is sent empty.
        Assert.Equal(["user realtime_segments=whale", "user realtime_variants="], services.Take()[^2..]);

        server.Answer = """{ "config": { "intervalSeconds": 60, "intervalLevels": 4 } }""";
        // SegmentServer notes the address and then waits for this task, so the next question is on
        // record but stays open until SetResult.
        var permission = new TaskCompletionSource();
        server.MayAnswer = permission.Task;
        Content.Asset<FloatVariable>("first_inter_ecpm").Value = 12.5f;
        Ask();
        Ask();                                         // in vain, while the first question is open
        permission.SetResult();
        RunUntil(() => Intervals == "60 4");
        // Skips the question from the start. Had the second Ask gone out too, two addresses would
        // be left and Single would fail.
        Assert.EndsWith("&first_inter_ecpm=12.5", Assert.Single(server.Asked[1..]));
    }

    /// <summary>
    /// The rows are an interval of zero, an answer without config, an error status, and null, which
    /// makes the test use an http address instead of https. Each must give its warning and leave
    /// the intervals as they were.
    /// </summary>
    [Theory]
    [InlineData("""{ "config": { "intervalSeconds": 0, "intervalLevels": 3 } }""", 200, "[Quenby] Invalid response. Using baseline config.")]
    [InlineData("{}", 200, "[Quenby] Invalid response. Using baseline config.")]
    [InlineData("", 404, "HTTP 404. Using baseline config.")]
    [InlineData(null, 0, "HTTP 0. Using baseline config.")]
    public void Bad_answer_changes_nothing_and_may_be_followed_by_a_good_one(string? answer, int status, string warning)
    {
        var address = Content.Asset<StringVariable>("remote_config_proxy_server_url");
        if (answer == null) address.Value = "http://segments.example/ask";
        (server.Answer, server.Status) = (answer ?? "", (HttpStatusCode)status);
        Start();
        RunUntil(() => game.Warnings.Exists(text => text.EndsWith(warning, StringComparison.Ordinal)));
        Assert.Equal("600 8", Intervals);

        address.Value = "https://segments.example/ask";
        (server.Answer, server.Status) = ("""{ "config": { "intervalSeconds": 45, "intervalLevels": 3 } }""", HttpStatusCode.OK);
        // An Ask is lost while a question is open, so frames run between the warning and the next
        // Ask.
        game.Frames();
        Ask();
        RunUntil(() => Intervals == "45 3");
    }

    [Fact]
    public void Single_event_is_posted_as_one_object()
    {
        const string setting = "LAVAFALL_INGEST_ENDPOINT";
        Environment.SetEnvironmentVariable(setting, "https://ingest.example/push");
        try
        {
            Agree();
            var poster = game.Add<TrackingQuenby>();
            // The null reason is left out of the object, and 5 is written as a number without
            // quotes.
            poster.LogEventToQuenby("coin", new() { ["amount"] = 5, ["reason"] = null });
            // A parameter can't take the name of a field that the poster writes itself; the call
            // throws at once.
            Assert.Throws<ArgumentException>(() => poster.LogEventToQuenby("coin", new() { ["event_name"] = "other" }));
            RunUntil(() => server.Asked.Count > 0);
            Assert.Matches("""^\{"_ts":\d+,"event_name":"coin","amount":5\}$""", server.Body);
        }
        finally { Environment.SetEnvironmentVariable(setting, null); }
    }

    [Fact]
    public void A_key_never_goes_on_to_where_an_answer_points()
    {
        using var certificate = PushServer.MakeCertificate();
        var strangers = 0;
        using var stranger = new PushServer(_ =>
        {
            strangers++;
            return Task.FromResult<string?>(PushServer.Ok());
        }, certificate);
        // A 307 tells the caller to repeat the same request elsewhere. A SocketsHttpHandler
        // follows such answers by default and takes headers like X-API-KEY along, so here it is up
        // to SecureRequest.Send to stop.
        using var ingest = new PushServer(_ => Task.FromResult<string?>(
            PushServer.Answer("307 Temporary Redirect", header: $"Location: {stranger.Address}\r\n")), certificate);
        var network = new SocketsHttpHandler();
        // Compares with the certificate made above, in place of the usual check of chain and name.
        network.SslOptions.RemoteCertificateValidationCallback = (_, shown, _, _) => certificate.Equals(shown);
        SecureRequest.Network = network;

        var posting = SecureRequest.Send(HttpMethod.Post, ingest.Address, request => request.Headers.Add("X-API-KEY", "secret"));
        // GetResult throws the HttpRequestException itself; Wait or Result would wrap it in an
        // AggregateException and Throws would fail.
        var failure = Assert.Throws<HttpRequestException>(() => posting.GetAwaiter().GetResult());
        Assert.Equal((HttpStatusCode.TemporaryRedirect, 0), (failure.StatusCode, strangers));
    }

    [Fact]
    public void Game_tells_the_client_when_it_leaves_and_returns()
    {
        Start();
        // Losing focus and then being paused is one departure, so one app_focus_end is expected.
        // The return counts only when the game has focus and isn't paused.
        game.Runtime.SetFocus(false);
        game.Runtime.SetPaused(true);
        game.Runtime.SetFocus(true);                   // still paused
        // Events must be on disk before Count reads the files.
        QuenbysTracker.PersistAsync().Wait();
        Assert.Equal((1, 0), (Count("app_focus_end"), Count("app_focus_start")));
        game.Runtime.SetPaused(false);
        QuenbysTracker.PersistAsync().Wait();
        Assert.Equal((1, 1), (Count("app_focus_end"), Count("app_focus_start")));

        // Counts files that hold the name in quotes, not how often it occurs in them.
        int Count(string name) => Array.FindAll(Directory.GetFiles(Events, "*.ndjson", SearchOption.AllDirectories),
            file => File.ReadAllText(file).Contains($"\"{name}\"")).Length;
    }

    [Fact]
    public void Second_game_on_the_folder_plays_on_and_reports_when_the_first_has_ended()
    {
        // FileShare.None holds the lock file as another running game would. Reading Queue has
        // created the folder for it.
        var other = File.Open(Path.Combine(Queue, "queue.lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        MakeReports();
        Agree();
        RunUntil(() => game.Warnings.Count > 0);
        Assert.StartsWith("Lỗi analytics: ", Assert.Single(game.Warnings));
        other.Dispose();
        // Lets game time pass so that the client can try again. The single warning at the end
        // shows that further attempts add none.
        game.Run(60);
        RunUntil(() => QuenbysTracker.Ready.IsCompletedSuccessfully);
        Assert.Single(game.Warnings);
    }

    [Fact]
    public void Only_one_client_runs_at_a_time()
    {
        Start();
        var tracker = QuenbysTracker.Current;
        game.Runtime.AsGame(() =>
        {
            // The same address and key are accepted and leave the running client in place, as
            // Assert.Same shows below. Another key is refused.
            QuenbysTracker.Init(Endpoint, "any key");
            Assert.Throws<InvalidOperationException>(() => QuenbysTracker.Init(Endpoint, "another key"));
            Assert.Throws<ArgumentException>(() => QuenbysTracker.Init("https://127.0.0.1/", "any key"));
        });
        Assert.Same(tracker, QuenbysTracker.Current);
        Assert.Equal("Quenbys Analytics", tracker.Name);
    }
}

/// Answers the question for the player's group as the test says.
sealed class SegmentServer : HttpMessageHandler
{
    internal List<string> Asked { get; } = [];
    internal string Body { get; private set; } = "";
    internal string Answer { get; set; } = "";
    internal HttpStatusCode Status { get; set; } = HttpStatusCode.OK;
    /// <summary>
    /// Already completed by default, so answers come at once. A test that sets an open task holds
    /// back the answer until it completes that task.
    /// </summary>
    internal Task MayAnswer { get; set; } = Task.CompletedTask;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
    {
        // Body is set before the address is added: a test that waits for Asked to grow can then
        // read Body.
        Body = request.Content?.ReadAsStringAsync(cancel).Result ?? "";
        Asked.Add(request.RequestUri!.AbsoluteUri);
        await MayAnswer;
        // Status and Answer are read after the wait, so what counts is their value when the answer
        // is let go.
        return new(Status) { Content = new StringContent(Answer) };
    }
}
