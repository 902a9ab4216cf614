/*
 * Reads and writes integers in a 7-bit form and short texts as a length byte followed by UTF-8
 * bytes mixed with a code. The integer writers rely on BinaryWriter, and the readers share Read,
 * which undoes the same form. Texts pass through the one static buffer, and both directions mix
 * from index 0, so the same code gives the text back.
 */
namespace Orvane;

/// Compact records: small numbers take few bytes, short texts one byte for their length. Main thread only.
public static class BinaryHelper
{
    /// <summary>
    /// Reading and writing share it, so two calls at the same time would overwrite each other's
    /// bytes. 256 is enough for the 255 bytes that a length byte can announce.
    /// </summary>
    static readonly byte[] CachedBytes = new byte[256];

    /// <summary>
    /// 32 bits need up to five groups of seven. The cast keeps the low 32 bits, so -1, written as
    /// five bytes, comes back as -1.
    /// </summary>
    public static int Read7BitEncodedInt32(BinaryReader binaryReader) => (int)Read(binaryReader, 5);
    public static uint Read7BitEncodedUInt32(BinaryReader binaryReader) => (uint)Read(binaryReader, 5);
    public static long Read7BitEncodedInt64(BinaryReader binaryReader) => (long)Read(binaryReader, 10);
    public static ulong Read7BitEncodedUInt64(BinaryReader binaryReader) => Read(binaryReader, 10);

    public static void Write7BitEncodedInt32(BinaryWriter binaryWriter, int value) =>
        binaryWriter.Write7BitEncodedInt(value);
    public static void Write7BitEncodedUInt32(BinaryWriter binaryWriter, uint value) =>
        binaryWriter.Write7BitEncodedInt((int)value);
    public static void Write7BitEncodedInt64(BinaryWriter binaryWriter, long value) =>
        binaryWriter.Write7BitEncodedInt64(value);
    public static void Write7BitEncodedUInt64(BinaryWriter binaryWriter, ulong value) =>
        binaryWriter.Write7BitEncodedInt64((long)value);

    /// Null for an empty text.
    public static string? ReadEncryptedString(BinaryReader binaryReader, byte[] encryptBytes)
    {
        int length = binaryReader.ReadByte();
        if (length == 0) return null;
        for (var i = 0; i < length; i++) CachedBytes[i] = binaryReader.ReadByte();
        C.Encrypt.GetSelfXorBytes(CachedBytes, 0, length, encryptBytes);
        var value = C.Convert.GetString(CachedBytes, 0, length);
        Array.Clear(CachedBytes, 0, length);
        return value;
    }

    public static void WriteEncryptedString(BinaryWriter binaryWriter, string? value, byte[] encryptBytes)
    {
        // Null and empty are both stored as a single 0, so an empty text comes back as null.
        if (string.IsNullOrEmpty(value))
        {
            binaryWriter.Write((byte)0);
            return;
        }
        // Counts UTF-8 bytes, not letters. A text of exactly 256 bytes fits the buffer and is
        // refused by the check below; a longer one already makes GetBytes throw.
        var length = C.Convert.GetBytes(value, CachedBytes);
        // The text itself stays out of the message, and so out of every log.
        if (length > byte.MaxValue) throw new Exception($"String '({length} bytes)' is too long.");
        C.Encrypt.GetSelfXorBytes(CachedBytes, 0, length, encryptBytes);
        binaryWriter.Write((byte)length);
        binaryWriter.Write(CachedBytes, 0, length);
    }

    /// Seven bits in each byte, the lowest first; the eighth says that more follow.
    static ulong Read(BinaryReader reader, int mostBytes)
    {
        ulong value = 0;
        for (var i = 0; i < mostBytes; i++)
        {
            var part = reader.ReadByte();
            // 300 is stored as AC 02: 2C gives 44, and 2 shifted by 7 gives 256.
            value |= (ulong)(part & 0x7F) << 7 * i;
            if (part < 0x80) return value;
        }
        // Reached when the last byte allowed still announces another one.
        throw new Exception("7 bit encoded int is invalid.");
    }
}
