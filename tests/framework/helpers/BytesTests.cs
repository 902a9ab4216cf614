/*
 * Checks the byte formats of BinaryHelper and C: integers of variable length, coded strings, XOR
 * over ranges and plain value conversion. Written and Reader put a memory stream around each call,
 * so a test can compare the exact bytes or read them back.
 */
using Orvane;
using static Orvane.BinaryHelper;

namespace Lavafall.Framework.Tests.Helpers;

public class BytesTests
{
    /// <summary>
    /// The XOR key, repeated along the data.
    /// </summary>
    static readonly byte[] Code = [1, 2];

    [Theory]
    [InlineData(0, "00")]
    [InlineData(127, "7F")]
    [InlineData(128, "8001")]
    [InlineData(300, "AC02")]
    [InlineData(-1, "FFFFFFFF0F")]
    public void Small_numbers_take_few_bytes(int value, string bytes)
    {
        Assert.Equal(bytes, System.Convert.ToHexString(Written(writer => Write7BitEncodedInt32(writer, value))));
        Assert.Equal(value, Read7BitEncodedInt32(Reader(System.Convert.FromHexString(bytes))));
        var wide = Written(writer => Write7BitEncodedInt64(writer, value));
        Assert.Equal(value, Read7BitEncodedInt64(Reader(wide)));
    }

    [Fact]
    public void Number_without_an_end_is_refused()
    {
        // Five bytes that promise more are too many for 32 bits, ten for 64 bits.
        byte[] long32 = [0x80, 0x80, 0x80, 0x80, 0x80, 0], long64 = [.. long32[..5], .. long32];
        foreach (var read in (Action[])[
            () => Read7BitEncodedInt32(Reader(long32)),
            () => Read7BitEncodedInt64(Reader(long64))])
            Assert.Equal("7 bit encoded int is invalid.", Assert.Throws<Exception>(read).Message);
        // The same six bytes are still a valid 64-bit number.
        Assert.Equal(0, Read7BitEncodedInt64(Reader(long32)));
    }

    [Fact]
    public void Text_comes_back_up_to_its_limit()
    {
        foreach (var text in (string[])["a", "Đức", new('x', 255)])
        {
            var written = Written(writer => WriteEncryptedString(writer, text, Code));
            Assert.Equal(text, ReadEncryptedString(Reader(written), Code));
        }
        // Empty text does not come back as it was: it is written as a single 0, which reads as
        // null.
        Assert.Equal([0], Written(writer => WriteEncryptedString(writer, "", Code)));
        Assert.Null(ReadEncryptedString(Reader([0]), Code));

        var secret = new string('s', 256);
        var failure = Assert.Throws<Exception>(() => Written(writer => WriteEncryptedString(writer, secret, Code)));
        // The message must not give away the text that was to be encrypted.
        Assert.DoesNotContain("ss", failure.Message);
    }

    [Fact]
    public void Coding_a_range_twice_gives_it_back()
    {
        byte[] bytes = [0, 0, 0, 0];
        C.Encrypt.GetSelfXorBytes(bytes, 1, 2, Code);
        // The key follows the position in the array, not in the range: index 1 takes Code[1],
        // index 2 takes Code[0].
        Assert.Equal([0, 2, 1, 0], bytes);
        Assert.Equal([1, 0, 0, 2], C.Encrypt.GetXorBytes(bytes, Code)!);
        C.Encrypt.GetSelfXorBytes(bytes, 1, 2, Code);
        Assert.Equal([0, 0, 0, 0], bytes);
        Assert.Throws<Exception>(() => C.Encrypt.GetQuickXorBytes(bytes, Code));
    }

    [Fact]
    public void Values_come_back_from_bytes()
    {
        // The lowest byte comes first.
        Assert.Equal([4, 3, 2, 1], C.Convert.GetBytes(0x01020304));
        var buffer = new byte[8];
        C.Convert.GetBytes(1.5f, buffer, 4);
        Assert.Equal(1.5f, C.Convert.GetSingle(buffer, 4));
        // Four bytes from index 5 would need nine; index 4 is the last that fits.
        Assert.Equal("Start index is invalid.",
            Assert.Throws<Exception>(() => C.Convert.GetBytes(1, buffer, 5)).Message);
    }

    static byte[] Written(Action<BinaryWriter> write)
    {
        var stream = new MemoryStream();
        write(new(stream));
        return stream.ToArray();
    }

    static BinaryReader Reader(byte[] bytes) => new(new MemoryStream(bytes));
}
