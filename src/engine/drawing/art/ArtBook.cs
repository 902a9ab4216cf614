using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The finished pictures of one folder or one file, and how they are kept in the cache: one binary file, written
/// whole or not at all, since several games, or several threads of one, may make it at the same time.
sealed class ArtBook(List<Sheet> sheets, List<Sprite> sprites) : IDisposable
{
    const int HashSize = SHA256.HashSizeInBytes;

    /// The file says that its colours are not multiplied by their alpha, though they are: nothing has to be worked out
    /// when it is read.
    static readonly SKPngEncoderOptions fastPng = new(SKPngEncoderFilterFlags.Sub, 1);

    public IReadOnlyList<Sheet> Sheets => sheets;
    public IReadOnlyList<Sprite> Sprites => sprites;

    /// The whole book as a file has it.
    public SKData Pack()
    {
        var pictures = SideBySide.Convert(sheets, sheet =>
        {
            using var pixels = sheet.Picture.PeekPixels();
            using var asTheyAre = pixels.WithAlphaType(SKAlphaType.Unpremul);
            return asTheyAre.Encode(fastPng) ?? throw new IOException("a sheet cannot be packed");
        });
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(new byte[HashSize]);
        writer.Write(pictures.Length);
        foreach (var picture in pictures)
        {
            writer.Write((int)picture.Size);
            writer.Write(picture.AsSpan());
            picture.Dispose();
        }
        Write(writer, sprites);
        var hash = SHA256.HashData(content.GetBuffer().AsSpan(HashSize, (int)content.Length - HashSize));
        hash.CopyTo(content.GetBuffer(), 0);
        return SKData.CreateCopy(content.GetBuffer().AsSpan(0, (int)content.Length));
    }

    public static void Save(SKData packed, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = $"{path}.{Environment.ProcessId}.{Environment.CurrentManagedThreadId}";
        try
        {
            File.WriteAllBytes(unfinished, packed.AsSpan());
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            File.Delete(unfinished);
            throw;
        }
    }

    /// Outside the managed memory: megabytes in it would make the collector stop the game at its start.
    public static ArtBook Load(string path)
    {
        // Through a small buffer: what the library maps into memory counts as the game's from its first reading on.
        using (var file = File.OpenRead(path))
        {
            var hash = new byte[HashSize];
            if (file.ReadAtLeast(hash, HashSize, throwOnEndOfStream: false) < HashSize
                || !SHA256.HashData(file).AsSpan().SequenceEqual(hash)) throw new InvalidDataException("it is damaged.");
        }
        return Read(SKData.Create(path) ?? throw new IOException("it can't be opened."), path);
    }

    /// Reads what is known about the pictures; the pictures themselves stay packed until they are needed.
    public static ArtBook Read(SKData file, string path)
    {
        using var reader = new BinaryReader(file.AsStream(), Encoding.UTF8);
        reader.BaseStream.Position = HashSize;
        var sheets = new Sheet[reader.ReadInt32()];
        for (var i = 0; i < sheets.Length; i++)
        {
            var size = reader.ReadInt32();
            var packed = file.Subset((ulong)reader.BaseStream.Position, (ulong)size);
            reader.BaseStream.Position += size;
            sheets[i] = new(SizeOf(packed), () => Unpack(packed, path));
        }
        return new([.. sheets], Read(reader, sheets));
    }

    /// As the head of every PNG file tells it.
    static SKSizeI SizeOf(SKData packed) => new(BinaryPrimitives.ReadInt32BigEndian(packed.AsSpan()[16..]),
        BinaryPrimitives.ReadInt32BigEndian(packed.AsSpan()[20..]));

    static SKImage Unpack(SKData packed, string path)
    {
        using var codec = SKCodec.Create(packed) ?? throw Damaged();
        using var pixels = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height,
            SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(pixels.Info.WithAlphaType(SKAlphaType.Unpremul), pixels.GetPixels()) != SKCodecResult.Success)
            throw Damaged();
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);

        InvalidDataException Damaged() => new($"{path} holds a damaged picture; delete the file, it is made anew");
    }

    public void Dispose()
    {
        foreach (var sheet in sheets) sheet.Dispose();
    }

    void Write(BinaryWriter writer, IReadOnlyList<Sprite> list)
    {
        writer.Write(list.Count);
        foreach (var sprite in list)
        {
            writer.Write(sprite.Name);
            writer.Write(sheets.IndexOf(sprite.Sheet));
            Write(writer, sprite.Source.Left, sprite.Source.Top, sprite.Source.Right, sprite.Source.Bottom);
            Write(writer, sprite.Bounds);
            Write(writer, sprite.View);
            Write(writer, sprite.UnitSize);
            Write(writer, sprite.Borders.Left, sprite.Borders.Top, sprite.Borders.Right, sprite.Borders.Bottom);
            writer.Write(sprite.Borders.Repeat);
            writer.Write(sprite.Band.HasValue);
            if (sprite.Band is { } band)
            {
                writer.Write(band.Vertical);
                Write(writer, band.Start, band.End);
            }
            writer.Write(sprite.TextArea.HasValue);
            if (sprite.TextArea is { } area) Write(writer, area);
            writer.Write(sprite.PartName);
            writer.Write(sprite.Parent ?? "");
            Write(writer, sprite.Joint.X, sprite.Joint.Y, sprite.Depth);
            writer.Write(sprite.IsSingle);
            Write(writer, sprite.Parts);
        }
    }

    static List<Sprite> Read(BinaryReader reader, Sheet[] sheets)
    {
        var list = new List<Sprite>();
        for (var count = reader.ReadInt32(); count > 0; count--)
            list.Add(new()
            {
                Name = reader.ReadString(),
                Sheet = sheets[reader.ReadInt32()],
                Source = new(Number(), Number(), Number(), Number()),
                Bounds = new(Number(), Number(), Number(), Number()),
                View = new(Number(), Number(), Number(), Number()),
                UnitSize = Number(),
                Borders = new(Number(), Number(), Number(), Number(), reader.ReadBoolean()),
                Band = reader.ReadBoolean() ? new Band(reader.ReadBoolean(), Number(), Number()) : null,
                TextArea = reader.ReadBoolean() ? new Rect(Number(), Number(), Number(), Number()) : null,
                PartName = reader.ReadString(),
                Parent = reader.ReadString() is { Length: > 0 } parent ? parent : null,
                Joint = new(Number(), Number()),
                Depth = Number(),
                IsSingle = reader.ReadBoolean(),
                Parts = Read(reader, sheets),
            });
        return list;

        float Number() => reader.ReadSingle();
    }

    static void Write(BinaryWriter writer, Rect rect) => Write(writer, rect.X, rect.Y, rect.Width, rect.Height);

    static void Write(BinaryWriter writer, params ReadOnlySpan<float> numbers)
    {
        foreach (var number in numbers) writer.Write(number);
    }
}
