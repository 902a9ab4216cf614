using System.IO.Pipes;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;

namespace Lavafall.Engine;

/// Where a running game takes the links that later starts of the program hand over, so that a link never opens a
/// second game with the same progress. One door for each data folder; only the same user can knock. The game comes
/// forward for each, also for an empty one.
public sealed class LinkDoor : IDisposable
{
    const int LongestLink = 4096;
    const int AnswerMilliseconds = 300;

    readonly CancellationTokenSource closing = new();
    readonly NamedPipeServerStream? pipe;

    /// From now on links arrive at `Device.LinkArrived`.
    public LinkDoor(string dataFolder)
    {
        try
        {
            pipe = new(NameOf(dataFolder), PipeDirection.In, 1, PipeTransmissionMode.Byte,
                PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
        }
        // The folder for such files may be missing, not ours, or have too long a name.
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or SocketException
                                            or ArgumentException)
        {
            Log.Warning($"Links that are opened while the game runs won't reach it: {failure.Message}");
            return;
        }
        Task.Run(Listen).Forget();
    }

    /// Gives the link to the game that runs with this data folder. False when there is none.
    public static bool HandOver(string dataFolder, string link)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", NameOf(dataFolder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(AnswerMilliseconds);
            pipe.Write(Encoding.UTF8.GetBytes(link));
            return true;
        }
        catch (Exception failure) when (failure is TimeoutException or IOException or UnauthorizedAccessException
                                            or SocketException or ArgumentException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        closing.Cancel();
        pipe?.Dispose();
    }

    async Task Listen()
    {
        var bytes = new byte[LongestLink];
        while (!closing.IsCancellationRequested)
        {
            await pipe!.WaitForConnectionAsync(closing.Token);
            try
            {
                var length = await pipe.ReadAtLeastAsync(bytes, bytes.Length, throwOnEndOfStream: false, closing.Token);
                Runtime.Current.RunOnMainThread(GameWindow.Raise);
                if (length is > 0 and < LongestLink) Device.ReceiveLink(Encoding.UTF8.GetString(bytes, 0, length));
            }
            catch (IOException failure) { Log.Warning($"A link was not understood: {failure.Message}"); }
            pipe.Disconnect();
        }
    }

    static string NameOf(string dataFolder) => "lavafall-"
        + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(dataFolder))))[..16];
}
