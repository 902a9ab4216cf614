using System.Buffers.Binary;

namespace Lavafall.Engine.Sound;

/// What an OGG Vorbis file says about itself. Read directly: setting up a decoder for it would take a hundred
/// times as long, and the game asks all its sounds at start.
internal readonly record struct OggHeader(int Channels, int SampleRate, int Frames)
{
    const int LongestPage = 65307;
    const int FirstPacket = 28;

    public static OggHeader Read(string file)
    {
        using var stream = File.OpenRead(file);
        Span<byte> start = stackalloc byte[FirstPacket + 16];
        if (stream.ReadAtLeast(start, start.Length, throwOnEndOfStream: false) < start.Length
            || !start.StartsWith("OggS"u8) || !start[FirstPacket..].StartsWith("\u0001vorbis"u8))
            throw new ContentException([new(file, 0, "", "is no OGG Vorbis sound")]);
        var channels = start[FirstPacket + 11];
        var rate = BinaryPrimitives.ReadInt32LittleEndian(start[(FirstPacket + 12)..]);

        // The last page states how many frames there are up to its end.
        var tail = new byte[Math.Min(stream.Length, LongestPage)];
        stream.Position = stream.Length - tail.Length;
        stream.ReadExactly(tail);
        var page = tail.AsSpan().LastIndexOf("OggS"u8);
        var frames = page < 0 || page + 14 > tail.Length
            ? 0 : BinaryPrimitives.ReadInt64LittleEndian(tail.AsSpan(page + 6));
        if (channels is < 1 or > 2 || rate is < 8000 or > 192000 || frames <= 0 || frames > int.MaxValue / channels)
            throw new ContentException([new(file, 0, "",
                $"has {channels} channels, {rate} samples a second and {frames} frames: it can't be played")]);
        return new OggHeader(channels, rate, (int)frames);
    }
}
