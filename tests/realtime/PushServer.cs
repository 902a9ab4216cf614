/*
 * Speaks just enough HTTP/1.1 on the loopback address for a client to post to it. The constructor
 * starts to listen and launches Accept, which gives each connection a Serve task of its own. Serve
 * reads one request after another and writes back what the answer function returns, over TLS if
 * there is a certificate. Connections are served side by side, so an answer function must guard
 * the state it shares between them.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Quenbys.Analytics.Tests;

/// A push service on this computer, for the tests and for `bench -- receiver`. The answer to a request is the text that
/// goes back as it stands; none drops the connection.
sealed class PushServer : IDisposable
{
    internal sealed record Request(string Head, string Body);

    readonly TcpListener listener;
    readonly Func<Request, Task<string?>> answer;
    readonly X509Certificate2? certificate;

    internal PushServer(Func<Request, Task<string?>> answer, X509Certificate2? certificate = null, int port = 0)
    {
        listener = new(IPAddress.Loopback, port);
        (this.answer, this.certificate) = (answer, certificate);
        // Port 0 lets the system pick a free port, which LocalEndpoint can tell only after Start.
        listener.Start();
        Address = $"{(certificate == null ? "http" : "https")}://{listener.LocalEndpoint}/push";
        _ = Accept();
    }

    internal string Address { get; }

    /// <summary>
    /// Ends the accept loop; connections already open are served until they close.
    /// </summary>
    public void Dispose() => listener.Dispose();

    internal static string Ok(string body = "COUNTRY:VN") => Answer("200 OK", body);

    /// <summary>
    /// The length is counted in characters, so the body must be ASCII: COUNTRY:VN gives 10. A
    /// header must bring its own line break, because the empty line follows at once.
    /// </summary>
    internal static string Answer(string status, string body = "", string header = "") =>
        $"HTTP/1.1 {status}\r\nContent-Length: {body.Length}\r\n{header}\r\n{body}";

    /// For this computer only, and a few days.
    internal static X509Certificate2 MakeCertificate()
    {
        using var key = RSA.Create(2048);
        var request = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256, RSASignaturePadding.Pkcs1);
        var names = new SubjectAlternativeNameBuilder();
        // The client connects to an IP address, so the certificate must name that address.
        names.AddIpAddress(IPAddress.Loopback);
        request.CertificateExtensions.Add(names.Build());
        var now = TimeProvider.System.GetUtcNow();
        using var made = request.CreateSelfSigned(now.AddDays(-1), now.AddDays(7));
        // Both the key and the first certificate are disposed here; the copy loaded from the
        // export has its own key and belongs to the caller.
        return X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), null);
    }

    async Task Accept()
    {
        while (true)
        {
            TcpClient client;
            // Disposing the listener makes the pending accept fail, which is how this loop ends.
            try { client = await listener.AcceptTcpClientAsync(); }
            catch (Exception closed) when (closed is SocketException or ObjectDisposedException) { return; }
            _ = Task.Run(() => Serve(client));
        }
    }

    async Task Serve(TcpClient client)
    {
        using (client)
            try
            {
                using var stream = await Open(client.GetStream());
                // Either null ends the loop and closes the connection: the client has left, or the
                // answer is to drop it.
                while (await Read(stream) is { } request && await answer(request) is { } reply)
                    await stream.WriteAsync(Encoding.UTF8.GetBytes(reply));
            }
            catch (Exception gone) when (gone is IOException or AuthenticationException) { }
    }

    async Task<Stream> Open(Stream plain)
    {
        if (certificate == null) return plain;
        var secure = new SslStream(plain);
        await secure.AuthenticateAsServerAsync(certificate);
        return secure;
    }

    static async Task<Request?> Read(Stream stream)
    {
        var head = new StringBuilder();
        var one = new byte[1];
        // Reads byte by byte up to the empty line, so that nothing of the body is taken with the
        // head.
        while (!head.ToString(Math.Max(0, head.Length - 4), Math.Min(4, head.Length)).Equals("\r\n\r\n"))
        {
            // A connection closed within the head counts as no request. One closed within the body
            // makes ReadExactlyAsync throw an IOException, which Serve catches.
            if (await stream.ReadAsync(one) == 0) return null;
            head.Append((char)one[0]);
        }
        // Without the header the body is empty. The header's name, colon and blank take 16
        // characters.
        var length = 0;
        foreach (var line in head.ToString().Split("\r\n"))
            if (line.StartsWith("Content-Length: ", StringComparison.OrdinalIgnoreCase)) length = int.Parse(line[16..]);
        var body = new byte[length];
        await stream.ReadExactlyAsync(body);
        return new(head.ToString(), Encoding.UTF8.GetString(body));
    }
}
