/*
 * Shape is the way in: a counter is put together letter by letter from remembered glyphs, and
 * other text comes from the cache of its face or is shaped and added there. New text is split at
 * line feeds, then by script, font and reading level, and ShapeRun appends one run for each piece,
 * in the order of the source. Letter indices count from the start of the whole text throughout,
 * not from the piece. One HarfBuzz buffer serves all runs, so two threads must not shape at the
 * same time.
 */
using System.Buffers;
using System.Globalization;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Lavafall.Engine.Lettering;

/// Turns text into glyphs: cuts it where font, script or direction change, and lets HarfBuzz join, stack and
/// reorder the letters of each piece. Texts seen lately are kept.
internal sealed class Shaper(Fonts fonts) : IDisposable
{
    /// Texts made of these only are counters. They need no shaping, and are too many to keep.
    static readonly SearchValues<char> counterLetters = SearchValues.Create("0123456789+-:.,/%x ");
    /// <summary>
    /// In ems: at size 40 a picture moves the pen by 46.
    /// </summary>
    const float IconWidth = 1.15f;

    /// <summary>
    /// One cache for each face, indexed by the face's number, so that the same text in two faces
    /// stays apart. 300 is the size of one half, so a cache holds up to 600 texts. A further face
    /// needs an entry here and in `counterGlyphs`.
    /// </summary>
    readonly RecentCache<string, ShapedText>[] recent =
        [new(300, StringComparer.Ordinal), new(300, StringComparer.Ordinal), new(300, StringComparer.Ordinal)];
    /// <summary>
    /// Indexed by face, then by character; 128 is enough because the counter letters are all ASCII.
    /// Null means not looked up yet.
    /// </summary>
    readonly Glyph?[][] counterGlyphs = [new Glyph?[128], new Glyph?[128], new Glyph?[128]];
    readonly Buffer buffer = new();

    /// <summary>
    /// An empty text passes too, and so never reaches the cache. "12:30" is a counter, "12k" is
    /// not.
    /// </summary>
    public static bool IsCounter(ReadOnlySpan<char> text) =>
        text.Length <= 16 && !text.ContainsAnyExcept(counterLetters);

    /// Fills `counter` and returns it for a counter, else returns the shaped text that all its users share.
    public ShapedText Shape(ReadOnlySpan<char> text, FontFace face, ShapedText counter)
    {
        if (IsCounter(text))
        {
            ShapeCounter(text, face, counter);
            return counter;
        }
        var cache = recent[(int)face];
        if (cache.TryGet(text, out var shaped)) return shaped;
        shaped = new ShapedText();
        LineBreaks.Find(text, shaped.Breaks);
        // ShapeRun adds to advances by letter index, so each letter needs its entry first. Line
        // feeds are never shaped and keep the 0.
        foreach (var letter in text)
        {
            shaped.Advances.Add(0);
            shaped.Spaces.Add(char.IsWhiteSpace(letter));
        }
        for (var start = 0; start < text.Length;)
        {
            var length = text[start..].IndexOf('\n');
            var end = length < 0 ? text.Length : start + length;
            ShapeParagraph(text, start, end, face, shaped);
            start = end + 1;
        }
        // Only here is a string made of the text; a hit above is found by the span alone. From now
        // on the object is shared, so nobody may change it.
        cache.Add(text.ToString(), shaped);
        return shaped;
    }

    public void Dispose()
    {
        foreach (var cache in recent) cache.Clear();
        buffer.Dispose();
    }

    void ShapeCounter(ReadOnlySpan<char> text, FontFace face, ShapedText result)
    {
        result.Clear();
        var font = fonts.OrderFor(face)[0];
        var known = counterGlyphs[(int)face];
        for (var i = 0; i < text.Length; i++)
        {
            // The remembered glyph has `Start` 0, and each use gets a copy with its own position.
            var glyph = known[text[i]] ??= CounterGlyph(font, text[i]);
            result.Glyphs.Add(glyph with { Start = i });
            result.Advances.Add(glyph.Advance);
            result.Breaks.Add(LineBreak.None);
            result.Spaces.Add(text[i] == ' ');
        }
        result.Runs.Add(new GlyphRun(font, 0, text.Length, 0, text.Length, 0));
    }

    Glyph CounterGlyph(int font, char letter)
    {
        var shaping = fonts[font].Shaping;
        if (!shaping.TryGetNominalGlyph(letter, out var id))
            throw new InvalidDataException($"The fonts have no picture for \"{letter}\", which counters need.");
        // Font units become ems: an advance of 1024 in a font of 2048 units per em is 0.5.
        return new Glyph((ushort)id, 0, (float)shaping.GetHorizontalGlyphAdvance(id) / fonts[font].UnitsPerEm, 0, 0);
    }

    void ShapeParagraph(ReadOnlySpan<char> text, int start, int end, FontFace face, ShapedText result)
    {
        if (start == end) return;
        // Levels count from the start of the paragraph, hence the `- start` wherever they are
        // read.
        var levels = new byte[end - start];
        ReadingOrder.Resolve(text[start..end], levels);
        for (var first = start; first < end;)
        {
            var last = EndOfScript(text, first, end, out var script);
            var font = FontFor(text[first..last], script, face);
            // The common case is one piece. Letters that this font lacks are shaped apart, with one that has them.
            for (var from = first; from < last;)
            {
                // Neighbours that want the same font are gathered into one stretch, because
                // letters in separate runs can't form a ligature.
                var own = FontOf(text, from, last, font, face, out var to);
                while (to < last && FontOf(text, to, last, font, face, out var next) == own) to = next;
                for (var piece = from; piece < to;)
                {
                    var pieceEnd = piece + 1;
                    while (pieceEnd < to && levels[pieceEnd - start] == levels[piece - start]) pieceEnd++;
                    ShapeRun(text, piece, pieceEnd, own, script, levels[piece - start], result);
                    piece = pieceEnd;
                }
                from = to;
            }
            first = last;
        }
    }

    void ShapeRun(ReadOnlySpan<char> text, int start, int end, int font, Script script, byte level, ShapedText result)
    {
        var first = result.Glyphs.Count;
        if (font == ShapedText.NoFont)
        {
            // One glyph is enough for the whole run, because EndOfScript makes each picture a
            // piece of its own.
            result.Glyphs.Add(new Glyph(0, start, IconWidth, 0, 0));
            result.Advances[start] = IconWidth;
        }
        else
        {
            buffer.ClearContents();
            buffer.AddUtf16(text, start, end - start); // with its surroundings: Arabic letters join across pieces
            // Clearing the buffer also forgets direction and script, so both are set for each run.
            // Odd levels read from right to left, and HarfBuzz then returns the glyphs already in
            // the order in which they are seen.
            buffer.Direction = level % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
            buffer.Script = script;
            fonts[font].Shaping.Shape(buffer);
            var infos = buffer.GetGlyphInfoSpan();
            var places = buffer.GetGlyphPositionSpan();
            var em = 1f / fonts[font].UnitsPerEm;
            for (var i = 0; i < infos.Length; i++)
            {
                // The cluster is the index of the glyph's first letter in the whole text. Several
                // glyphs may share one, as a letter and its mark do, so advances are summed.
                var letter = (int)infos[i].Cluster;
                var advance = places[i].XAdvance * em;
                // Fonts count y upwards, the layout downwards, hence the minus.
                result.Glyphs.Add(new Glyph((ushort)infos[i].Codepoint, letter, advance,
                    places[i].XOffset * em, -places[i].YOffset * em));
                result.Advances[letter] += advance;
            }
        }
        result.Runs.Add(new GlyphRun(font, start, end, first, result.Glyphs.Count - first, level));
    }

    /// Spaces, digits and punctuation belong to the script around them, so that "CẤP 12" is of one font.
    static int EndOfScript(ReadOnlySpan<char> text, int start, int end, out Script script)
    {
        script = Script.Common;
        for (var i = start; i < end;)
        {
            // A picture ends the piece before it, or is a piece by itself if it comes first.
            if (text[i] == ShapedText.Icon) return i == start ? i + 1 : i;
            Rune.DecodeFromUtf16(text[i..], out var rune, out var length);
            var own = UnicodeFunctions.Default.GetScript(rune.Value);
            if (own == Script.Hiragana || own == Script.Katakana) own = Script.Han; // Japanese mixes the three
            if (own != Script.Common && own != Script.Inherited && own != Script.Unknown)
            {
                // The first real script claims what came before it: in "12 кг" the digits count as
                // Cyrillic. A second script ends the piece, so in "ab где" the space stays with
                // the Latin letters.
                if (script == Script.Common) script = own;
                else if (script != own) return i;
            }
            i += length;
        }
        return end;
    }

    /// The script's own font, or the first that has all letters, else the one that has most.
    int FontFor(ReadOnlySpan<char> text, Script script, FontFace face)
    {
        // This font is taken even if it lacks some letters; FontOf finds others for those.
        if (fonts.FontOf(script) is { } usual) return usual;
        var best = 0;
        var fewest = int.MaxValue;
        foreach (var font in fonts.OrderFor(face))
        {
            var missing = 0;
            foreach (var rune in text.EnumerateRunes())
                if (!IsInvisible(rune) && !fonts[font].Has(rune.Value))
                    missing++;
            if (missing == 0) return font;
            // On a tie the earlier font stays: with 3, 1 and 1 letters missing, the second is
            // chosen.
            if (missing >= fewest) continue;
            fewest = missing;
            best = font;
        }
        return best;
    }

    int FontOf(ReadOnlySpan<char> text, int at, int end, int usual, FontFace face, out int next)
    {
        Rune.DecodeFromUtf16(text[at..end], out var rune, out var length);
        next = at + length;
        if (rune.Value == ShapedText.Icon) return ShapedText.NoFont;
        // Marks stay with their letter.
        while (next < end && CharUnicodeInfo.GetUnicodeCategory(text[next]) == UnicodeCategory.NonSpacingMark) next++;
        // Only the letter itself is looked up, not its marks. If no font has it, the usual one is
        // kept, so the letter still gets a run.
        if (IsInvisible(rune) || fonts[usual].Has(rune.Value)) return usual;
        foreach (var font in fonts.OrderFor(face))
            if (fonts[font].Has(rune.Value))
                return font;
        return usual;
    }

    /// <summary>
    /// Spaces, joiners and control characters need no picture, so a font without them is not
    /// counted as lacking, and they don't split a run.
    /// </summary>
    static bool IsInvisible(Rune rune) =>
        Rune.IsWhiteSpace(rune) || Rune.GetUnicodeCategory(rune) is UnicodeCategory.Format or UnicodeCategory.Control;
}
