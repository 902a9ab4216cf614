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
        typeface = SKTypeface.FromFile(file) ?? throw new InvalidDataException($"{file} is no usable font.");
        // Glyphs must sit where the layout puts them at any size, so nothing is rounded to pixels.
        sized = new SKFont(typeface) { Edging = SKFontEdging.Antialias, Subpixel = true, Hinting = SKFontHinting.None };
        data = Blob.FromFile(file);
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

    public void Dispose()
    {
        Shaping.Dispose();
        face.Dispose();
        data.Dispose();
        sized.Dispose();
        typeface.Dispose();
    }
}
