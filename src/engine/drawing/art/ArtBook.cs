/*
 * Turns finished sheets and their sprites into one block of bytes and back. The block holds a
 * hash, then the sheets with their packed pictures, then the tree of sprites, which name their
 * sheet by its number. Pack builds the block and Save puts it on disk; Load checks the hash, then
 * Read goes through the block once and skips the pictures. A sheet only gets functions that fetch
 * and unpack its picture later, so the file or the memory behind them has to stay available. The
 * writing and the reading methods have to agree value by value.
 */
using System.Security.Cryptography;
using System.Text;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The finished pictures of one folder or one file, and how they are kept in the cache: one binary file, written
/// whole or not at all, since several games, or several threads of one, may make it at the same time.
sealed class ArtBook(List<Sheet> sheets, List<Sprite> sprites) : IDisposable
{
    /// <summary>
    /// The hash comes first and covers what follows it, so the content proper starts at byte 32.
    /// </summary>
    const int HashSize = SHA256.HashSizeInBytes;

    /// The file says that its colours are not multiplied by their alpha, though they are: nothing has to be worked out
    /// when it is read.
    static readonly SKPngEncoderOptions fast = new(SKPngEncoderFilterFlags.Sub, 1);

    /// Half as large, and slow to read.
    static readonly SKWebpEncoderOptions small = new(SKWebpEncoderCompression.Lossless, 100);

    public IReadOnlyList<Sheet> Sheets => sheets;
    public IReadOnlyList<Sprite> Sprites => sprites;

    /// The whole book as a file has it; one that `travels` is as small as can be.
    public SKData Pack(bool travels = false)
    {
        // Most players have a small window: half the size for them is worked out only once.
        var pictures = SideBySide.Convert(sheets, sheet =>
        {
            // An empty second picture is stored with length 0, which Read takes to mean that this
            // sheet has no half.
            var packed = (Pack(sheet.Picture, travels),
                travels || sheet.IsSeenClose ? SKData.Empty : Pack(sheet.Half, travels));
            sheet.Release();
            return packed;
        });
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        // Keeps the place of the hash free; it can only be worked out once the rest is written.
        writer.Write(new byte[HashSize]);
        writer.Write(pictures.Length);
        for (var i = 0; i < pictures.Length; i++)
        {
            writer.Write(sheets[i].Size.Width);
            writer.Write(sheets[i].Size.Height);
            foreach (var picture in (SKData[])[pictures[i].Item1, pictures[i].Item2])
            {
                // The length lets Read step over a picture without unpacking it.
                writer.Write((int)picture.Size);
                writer.Write(picture.AsSpan());
                picture.Dispose();
            }
        }
        Write(writer, sprites);
        // The buffer of a MemoryStream can be longer than what was written, so both the hash and
        // the copy are cut to Length. With 1000 bytes written, the hash covers the 968 after its
        // own place.
        var hash = SHA256.HashData(content.GetBuffer().AsSpan(HashSize, (int)content.Length - HashSize));
        hash.CopyTo(content.GetBuffer(), 0);
        return SKData.CreateCopy(content.GetBuffer().AsSpan(0, (int)content.Length));
    }

    static SKData Pack(SKImage picture, bool travels)
    {
        using var pixels = picture.PeekPixels();
        // Changes only the label on the same pixels, so the encoder stores the numbers
        // unconverted. Unpack asks for the same label and gets them back as they were.
        using var asTheyAre = pixels.WithAlphaType(SKAlphaType.Unpremul);
        return (travels ? asTheyAre.Encode(small) : asTheyAre.Encode(fast)) ?? throw new IOException("a sheet cannot be packed");
    }

    public static void Save(SKData packed, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Process and thread make the name unique among those writing at the same time. It lies in
        // the same folder, so the move is a mere renaming, and a reader finds a whole file under
        // the real name or none.
        var unfinished = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            File.WriteAllBytes(unfinished, packed.AsSpan());
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            // Deleting a file that was never created does no harm, and the caller still learns of
            // the failure.
            File.Delete(unfinished);
            throw;
        }
    }

    /// Reads what is known about the pictures. They stay in the file, which is therefore kept open: it may be deleted
    /// when a newer one is made.
    public static ArtBook Load(string path)
    {
        var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete, bufferSize: 0);
        var hash = new byte[HashSize];
        // Reading the hash leaves the position right behind it, so HashData takes the rest up to
        // the end. A file shorter than a hash counts as damaged too.
        if (file.ReadAtLeast(hash, HashSize, throwOnEndOfStream: false) == HashSize
            && SHA256.HashData(file).AsSpan().SequenceEqual(hash))
            return Read(new BufferedStream(file), (at, size) => ReadPart(file.SafeFileHandle, at, size), path);
        file.Dispose();
        throw new InvalidDataException("it is damaged.");
    }

    /// For pictures that couldn't be saved: they stay packed in memory.
    public static ArtBook Read(SKData content, string path) =>
        Read(content.AsStream(), (at, size) => content.Subset((ulong)at, (ulong)size), path);

    static ArtBook Read(Stream content, Func<long, int, SKData> part, string path)
    {
        var reader = new BinaryReader(content, Encoding.UTF8);
        content.Position = HashSize;
        var sheets = new Sheet[reader.ReadInt32()];
        for (var i = 0; i < sheets.Length; i++)
        {
            var pixels = new SKSizeI(reader.ReadInt32(), reader.ReadInt32());
            var size = reader.ReadInt32();
            // Declared inside the loop, so the functions of each sheet keep their own place. For
            // the first sheet it is 48: 32 for the hash, 4 for the count, 8 for width and height,
            // 4 for the length. If size is 1000, the length of the half is at 1048 and the half
            // itself at 1052.
            var at = content.Position;
            content.Position += size;
            var halfSize = reader.ReadInt32();
            sheets[i] = new(pixels, () => Unpack(part(at, size), path),
                halfSize == 0 ? null : () => Unpack(part(at + size + sizeof(int), halfSize), path));
            content.Position += halfSize;
        }
        return new([.. sheets], Read(reader, sheets));
    }

    /// Outside the managed memory, and only until the picture is unpacked.
    static unsafe SKData ReadPart(SafeFileHandle file, long at, int size)
    {
        var part = SKData.Create(size);
        // One read may bring less than was asked for, so it goes on until all is there or a read
        // gives 0 at the end of the file. The -1 only lets the loop start. Reading at a given
        // place needs no shared position, so sheets can be fetched on several threads.
        for (int done = 0, count = -1; done < size && count != 0; done += count)
            count = RandomAccess.Read(file, new Span<byte>((byte*)part.Data + done, size - done), at + done);
        return part;
    }

    static SKImage Unpack(SKData part, string path)
    {
        using var packed = part;
        using var codec = SKCodec.Create(packed) ?? throw Damaged();
        using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height,
            SKColorType.Rgba8888, SKAlphaType.Premul));
        // The bitmap calls its pixels multiplied by alpha, which they are, while the codec is told
        // otherwise so that it doesn't multiply them a second time.
        if (codec.GetPixels(pixels.Info.WithAlphaType(SKAlphaType.Unpremul), pixels.GetPixels()) != SKCodecResult.Success)
            throw Damaged();
        // Pixels that can't change any more may be shared by the image instead of being copied.
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);

        InvalidDataException Damaged() => new($"{path} holds a damaged picture; delete the file, it is made anew");
    }

    public void Dispose()
    {
        foreach (var sheet in sheets) sheet.Dispose();
    }

    /// <summary>
    /// Calls itself for the parts of a sprite; one without parts ends with a count of 0.
    /// </summary>
    void Write(BinaryWriter writer, IReadOnlyList<Sprite> list)
    {
        writer.Write(list.Count);
        foreach (var sprite in list)
        {
            writer.Write(sprite.Name);
            // The sheet has to be in this book's list, also for parts, or the number would be -1
            // and Read would fail on it.
            writer.Write(sheets.IndexOf(sprite.Sheet));
            Write(writer, sprite.Source.Left, sprite.Source.Top, sprite.Source.Right, sprite.Source.Bottom);
            Write(writer, sprite.Bounds);
            Write(writer, sprite.View);
            Write(writer, sprite.UnitSize);
            Write(writer, sprite.Borders.Left, sprite.Borders.Top, sprite.Borders.Right, sprite.Borders.Bottom);
            writer.Write(sprite.Borders.Repeat);
            // A flag goes before a value that may be missing: no band takes 1 byte, a band 10.
            writer.Write(sprite.Band.HasValue);
            if (sprite.Band is { } band)
            {
                writer.Write(band.Vertical);
                Write(writer, band.Start, band.End);
            }
            writer.Write(sprite.TextArea.HasValue);
            if (sprite.TextArea is { } area) Write(writer, area);
            writer.Write(sprite.Lamp.HasValue);
            if (sprite.Lamp is { } lamp) Write(writer, lamp.At.X, lamp.At.Y, lamp.Reach, lamp.Color.R, lamp.Color.G, lamp.Color.B);
            writer.Write(sprite.PartName);
            writer.Write(sprite.Parent ?? "");
            Write(writer, sprite.Joint.X, sprite.Joint.Y, sprite.Depth);
            writer.Write(sprite.IsSingle);
            Write(writer, sprite.Air.R, sprite.Air.G, sprite.Air.B, sprite.Air.A);
            Write(writer, sprite.Parts);
        }
    }

    /// <summary>
    /// C# evaluates initialisers and arguments in the order they are written, so the order of these
    /// lines is the file format. Moving one here means moving its counterpart in Write.
    /// </summary>
    static List<Sprite> Read(BinaryReader reader, Sheet[] sheets)
    {
        var list = new List<Sprite>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            list.Add(new(reader.ReadString(), new SpriteData
            {
                Sheet = sheets[reader.ReadInt32()],
                Source = new(Number(), Number(), Number(), Number()),
                Bounds = new(Number(), Number(), Number(), Number()),
                View = new(Number(), Number(), Number(), Number()),
                UnitSize = Number(),
                Borders = new(Number(), Number(), Number(), Number(), reader.ReadBoolean()),
                Band = reader.ReadBoolean() ? new Band(reader.ReadBoolean(), Number(), Number()) : null,
                TextArea = reader.ReadBoolean() ? new Rect(Number(), Number(), Number(), Number()) : null,
                Lamp = reader.ReadBoolean() ? new Lamp(new(Number(), Number()), Number(), new(Number(), Number(), Number())) : null,
                PartName = reader.ReadString(),
                Parent = reader.ReadString() is { Length: > 0 } parent ? parent : null,
                Joint = new(Number(), Number()),
                Depth = Number(),
                IsSingle = reader.ReadBoolean(),
                Air = new(Number(), Number(), Number(), Number()),
                Parts = Read(reader, sheets),
            }));
        return list;

        float Number() => reader.ReadSingle();
    }

    static void Write(BinaryWriter writer, Rect rect) => Write(writer, rect.X, rect.Y, rect.Width, rect.Height);

    /// <summary>
    /// Bare floats of 4 bytes with no count before them; the reader has to ask for exactly as many.
    /// </summary>
    static void Write(BinaryWriter writer, params ReadOnlySpan<float> numbers)
    {
        foreach (var number in numbers) writer.Write(number);
    }
}
