using System.Text;

namespace Quenbys.Analytics;

/// The server's answer to a batch: "COUNTRY:" and two letters. A longer one is read to its end, so that the connection
/// can be used again, but not kept.
sealed class CountryResponse
{
    const int MaxLength = 64;
    const string Prefix = "COUNTRY:";

    readonly byte[] body = new byte[MaxLength];
    int length;

    internal async Task Receive(Stream stream, CancellationToken abort)
    {
        var chunk = new byte[4096];
        while (await stream.ReadAsync(chunk, abort) is > 0 and var read)
        {
            if (read <= MaxLength - length) chunk.AsSpan(0, read).CopyTo(body.AsSpan(length));
            length = Math.Min(length + read, MaxLength + 1);
        }
    }

    internal string? CountryCode => length <= MaxLength && Text.StartsWith(Prefix, StringComparison.Ordinal)
        ? Analytics.CountryCode.ValidCountryCode(Text[Prefix.Length..]) : null;

    string Text => Encoding.ASCII.GetString(body, 0, length).Trim();
}
