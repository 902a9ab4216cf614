using System.Buffers.Binary;
using HarfBuzzSharp;
using SkiaSharp;

namespace Lavafall.Engine.Lettering;

/// One font file, as the shaper and the canvas see it.
internal sealed class FontFile : IDisposable
{
    readonly SKTypeface typeface;
    readonly SKFont sized;
    readonly Blob data;
    readonly Face face;

    public FontFile(string file)
    {
        if (!File.Exists(file)) throw new FileNotFoundException($"The font {file} is missing.", file);
        data = Blob.FromFile(file);
        typeface = IsWhole(data.AsSpan()) && SKTypeface.FromFile(file) is { } usable
            ? usable
            : throw new ContentException([new(file, 0, "", "is no usable font")]);
        // Glyphs must sit where the layout puts them at any size, so nothing is rounded to pixels.
        sized = new SKFont(typeface) { Edging = SKFontEdging.Antialias, Subpixel = true, Hinting = SKFontHinting.None };
        face = new Face(data, 0);
        Shaping = new Font(face);
        Shaping.SetFunctionsOpenType();
        UnitsPerEm = face.UnitsPerEm;
        Shaping.SetScale(UnitsPerEm, UnitsPerEm);
    }

    public Font Shaping { get; }
    public int UnitsPerEm { get; }

    public bool Has(int character) => sized.ContainsGlyph(character);

    public SKFont At(float size)
    {
        if (sized.Size != size) sized.Size = size;
        return sized;
    }

    /// Of a font that ends too soon, the letters are missing. Its tables tell where each of them lies.
    static bool IsWhole(ReadOnlySpan<byte> font)
    {
        const int header = 12, entry = 16;
        if (font.Length < header) return false;
        var tables = font[header..];
        for (int left = BinaryPrimitives.ReadUInt16BigEndian(font[4..]); left > 0; left--, tables = tables[entry..])
            if (tables.Length < entry || BinaryPrimitives.ReadUInt32BigEndian(tables[8..])
                + (long)BinaryPrimitives.ReadUInt32BigEndian(tables[12..]) > font.Length) return false;
        return true;
    }

    public void Dispose()
    {
        Shaping.Dispose();
        face.Dispose();
        data.Dispose();
        sized.Dispose();
        typeface.Dispose();
    }
}
