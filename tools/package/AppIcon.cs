/*
 * Decodes one PNG and writes it out as lavafall.png, lavafall.ico and lavafall.icns in a folder,
 * which is created if needed. Write holds the decoded bitmap for the whole run, and InSize makes a
 * fresh square PNG from it for each size asked for. ForWindows puts a table of offsets before its
 * pictures, while ForApple nests tagged blocks made by Append.
 */
using System.Buffers.Binary;
using SkiaSharp;

namespace Lavafall.Package;

/// The game's icon in the forms that systems want: PNG for Linux, ICO for Windows, ICNS for macOS. The latter two are
/// lists of PNG pictures.
static class AppIcon
{
    static readonly int[] windowsSizes = [16, 24, 32, 48, 64, 128, 256];
    /// <summary>
    /// The type tells the reader which pixel size to expect, so the two halves of a pair have to
    /// change together.
    /// </summary>
    static readonly (string Type, int Size)[] appleSizes =
        [("icp4", 16), ("icp5", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    internal static void Write(byte[] png, string folder)
    {
        using var picture = SKBitmap.Decode(png);
        Directory.CreateDirectory(folder);
        File.WriteAllBytes(Path.Combine(folder, "lavafall.png"), InSize(picture, 256));
        File.WriteAllBytes(Path.Combine(folder, "lavafall.ico"), ForWindows(picture));
        File.WriteAllBytes(Path.Combine(folder, "lavafall.icns"), ForApple(picture));
    }

    static byte[] InSize(SKBitmap picture, int size)
    {
        using var sized = picture.Resize(new SKSizeI(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var png = sized.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    static byte[] ForWindows(SKBitmap picture)
    {
        var pictures = Array.ConvertAll(windowsSizes, size => InSize(picture, size));
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        Write(0, 1, pictures.Length);
        // Pictures start after the 6-byte header and 16 bytes per entry: with seven sizes the
        // first lies at 6 + 16 * 7 = 118.
        var place = 6 + 16 * pictures.Length;
        for (var i = 0; i < pictures.Length; i++)
        {
            var size = windowsSizes[i] % 256;                    // the largest is written as 0
            // Width and height are one byte each, packed into one number: 16 becomes 0x1010.
            Write(size | size << 8, 0, 1, 32);
            writer.Write(pictures[i].Length);
            writer.Write(place);
            place += pictures[i].Length;
        }
        foreach (var one in pictures) writer.Write(one);
        return file.ToArray();

        void Write(params ReadOnlySpan<int> numbers)
        {
            foreach (var number in numbers) writer.Write((ushort)number);
        }
    }

    static byte[] ForApple(SKBitmap picture)
    {
        using var list = new MemoryStream();
        foreach (var (type, size) in appleSizes) Append(list, type, InSize(picture, size));
        using var file = new MemoryStream();
        Append(file, "icns", list.ToArray());
        return file.ToArray();
    }

    /// Four letters, the length with them, and the content.
    static void Append(MemoryStream file, string type, byte[] content)
    {
        Span<byte> length = stackalloc byte[4];
        // The length counts its own four bytes and the four letters, so 100 bytes of content give
        // 108.
        BinaryPrimitives.WriteInt32BigEndian(length, content.Length + 8);
        file.Write(System.Text.Encoding.ASCII.GetBytes(type));
        file.Write(length);
        file.Write(content);
    }
}
