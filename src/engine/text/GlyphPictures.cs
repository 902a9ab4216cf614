using SkiaSharp;

namespace Lavafall.Engine.Lettering;

/// Single glyphs ready to draw. Counters and curved titles are put together from them,
/// so a score that changes in every frame makes nothing new.
internal sealed class GlyphPictures(Fonts fonts) : IDisposable
{
    readonly RecentCache<(int Font, ushort Glyph, float Size), SKTextBlob> pictures = new(1000);
    readonly SKTextBlobBuilder builder = new();

    public SKTextBlob Get(int font, ushort glyph, float size)
    {
        if (pictures.TryGet((font, glyph, size), out var picture)) return picture;
        builder.AddPositionedRun([glyph], fonts[font].At(size), [SKPoint.Empty]);
        picture = builder.Build()!;
        pictures.Add((font, glyph, size), picture);
        return picture;
    }

    public void Dispose()
    {
        pictures.Clear();
        builder.Dispose();
    }
}
