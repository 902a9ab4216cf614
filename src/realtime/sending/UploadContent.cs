using System.Net;

namespace Quenbys.Analytics;

/// The body of a request. It knows whether any of it may have gone out: only a batch of which nothing has may be
/// repeated.
sealed class UploadContent(byte[] bytes) : HttpContent
{
    volatile bool started;

    internal bool Started => started;

    protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context)
    {
        started = true;
        return stream.WriteAsync(bytes).AsTask();
    }

    protected override bool TryComputeLength(out long length)
    {
        length = bytes.Length;
        return true;
    }
}
