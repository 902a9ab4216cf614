using System.Collections;
using System.Net;
using System.Text;

namespace Orvane;

public enum ENetworkStatus
{
    /// No answer yet.
    PendingCheck = 0,
    /// No connection, no name resolution, or an error for an answer.
    NoDnsConnection = 1,
    /// Somebody else answered: a network that first wants a login.
    WalledGarden = 2,
    Connected = 3,
}

public enum ENetworkResponseType
{
    HttpStatusCode = 0,
    ResponseContent = 1,
    ResponseContainContent = 2,
}

public static partial class C
{
    /// Tells whether the internet can really be reached, by asking an outside page whose answer is known.
    /// One check runs at a time; the next one stops it.
    public static class Network
    {
        const string SuccessPage = "<HTML><HEAD><TITLE>Success</TITLE></HEAD><BODY>Success</BODY></HTML>";
        static readonly HttpClient Client = new();

        [Lavafall.Engine.PerGame] static AsyncProcessHandle? handle;

        /// Answers with the empty status 204.
        public static string StatusCheckAddress { get; set; } = "https://cp.cloudflare.com/generate_204";

        /// Answers with a fixed success page.
        public static string PageCheckAddress { get; set; } = "https://captive.apple.com/hotspot-detect.html";

        /// After this time without an answer there is no connection.
        public static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

        public static void CheckConnection(Action<ENetworkStatus>? onCompleted)
        {
            if (OperatingSystem.IsMacOS() || OperatingSystem.IsIOS()) CheckNetworkiOS(onCompleted);
            else CheckNetworkAndroid(onCompleted);
        }

        public static void CheckNetworkAndroid(Action<ENetworkStatus>? onCompleted) =>
            Start(Check_HttpStatusCode(StatusCheckAddress, HttpStatusCode.NoContent, onCompleted));

        public static void CheckNetworkiOS(Action<ENetworkStatus>? onCompleted) =>
            Start(Check_ResponseContain(PageCheckAddress, SuccessPage, onCompleted));

        /// The callback of the running check is never called.
        public static void StopCheckConnection()
        {
            if (handle != null) App.StopCoroutine(handle);
        }

        static void Start(IEnumerator check)
        {
            StopCheckConnection();
            handle = App.StartCoroutine(check);
        }

        // The routines below only run when somebody starts them.

        public static IEnumerator Check_HttpStatusCode(string url, HttpStatusCode statusCode,
            Action<ENetworkStatus>? onCompleted) =>
            Check(url, ENetworkResponseType.HttpStatusCode, statusCode, "", onCompleted);

        public static IEnumerator Check_ResponseContain(string url, string expectedContent,
            Action<ENetworkStatus>? onCompleted) =>
            Check(url, ENetworkResponseType.ResponseContent, default, expectedContent, onCompleted);

        public static IEnumerator Check_ResponseContainContent(string url, string expectedContent,
            Action<ENetworkStatus>? onCompleted) =>
            Check(url, ENetworkResponseType.ResponseContainContent, default, expectedContent, onCompleted);

        public static IEnumerator Check(string url, ENetworkResponseType responseType, HttpStatusCode statusCode,
            string expectedContent, Action<ENetworkStatus>? onCompleted)
        {
            using var giveUp = new CancellationTokenSource(Patience);
            try
            {
                var asking = Ask(url, responseType != ENetworkResponseType.HttpStatusCode, giveUp.Token);
                while (!asking.IsCompleted) yield return null;

                var (code, content) = asking.Result;
                if (code is 0 or >= HttpStatusCode.BadRequest)
                {
                    onCompleted?.Invoke(ENetworkStatus.NoDnsConnection);
                    yield break;
                }
                var isExpected = responseType switch
                {
                    ENetworkResponseType.HttpStatusCode => code == statusCode,
                    ENetworkResponseType.ResponseContent => content.Trim() == expectedContent.Trim(),
                    ENetworkResponseType.ResponseContainContent => content.Contains(expectedContent.Trim()),
                    _ => throw new ArgumentOutOfRangeException(),
                };
                onCompleted?.Invoke(isExpected ? ENetworkStatus.Connected : ENetworkStatus.WalledGarden);
            }
            finally { giveUp.Cancel(); }          // also when the routine is stopped
        }

        /// Status 0 when there is no answer in time.
        static async Task<(HttpStatusCode Code, string Content)> Ask(string url, bool readContent,
            CancellationToken giveUp)
        {
            try
            {
                using var answer = await Client.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, giveUp);
                if (!readContent) return (answer.StatusCode, "");
                // Whoever stands in between may name any character set, also one that does not exist.
                return (answer.StatusCode, Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync(giveUp)));
            }
            catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException)
            {
                return default;
            }
        }
    }
}
