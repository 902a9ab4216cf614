namespace Lavafall.Engine.Lettering;

/// Letters `Start` to `End` on one line, `Width` ems wide without the spaces at its end.
internal readonly record struct TextLine(int Start, int End, float Width);

/// A glyph where it is drawn, in ems from the start of its line on the baseline.
internal readonly record struct PlacedGlyph(int Font, ushort Id, int Letter, int Line, float X, float Y, float Advance);

/// Cuts a shaped text into lines, and puts the glyphs of each in the order in which they are seen.
/// Works in ems: the box's width is divided by the size, so that trying another size costs little.
internal static class TextLayout
{
    const float Narrower = 0.01f;

    /// False when a word was longer than the line and had to be torn.
    public static bool Cut(ShapedText text, float width, List<TextLine> lines) => Cut(text, 0, text.Length, width, lines);

    /// Lines of about the same length, and no more of them, so that no last word stands alone. `trial` is only used here.
    public static void Balance(ShapedText text, List<TextLine> lines, List<TextLine> trial)
    {
        for (var first = 0; first < lines.Count;)
        {
            var last = first;
            var widest = lines[last].Width;
            while (lines[last].End < text.Length && text.Breaks[lines[last].End] != LineBreak.Forced)
                widest = Math.Max(widest, lines[++last].Width);
            while (last > first && Cut(text, lines[first].Start, lines[last].End, widest - Narrower, trial)
                && trial.Count == last - first + 1)
            {
                widest = 0;
                for (var i = 0; i < trial.Count; i++)
                {
                    lines[first + i] = trial[i];
                    widest = Math.Max(widest, trial[i].Width);
                }
            }
            first = last + 1;
        }
    }

    static bool Cut(ShapedText text, int from, int to, float width, List<TextLine> lines)
    {
        lines.Clear();
        var whole = true;
        var start = from;       // of the line
        var lastBreak = from;   // where the line could have ended
        float pen = 0, inked = 0, inkedAtBreak = 0;
        for (var i = from; i < to; i++)
        {
            if (text.Breaks[i] == LineBreak.Forced && i > from)
            {
                lines.Add(new TextLine(start, i, inked));
                start = lastBreak = i;
                pen = inked = 0;
            }
            else if (text.Breaks[i] == LineBreak.Allowed)
            {
                lastBreak = i;
                inkedAtBreak = inked;
            }
            var advance = text.Advances[i];
            if (advance == 0) continue;
            if (!text.IsSpace(i) && pen + advance > width + 0.001f && i > start)
            {
                if (lastBreak > start)
                {
                    lines.Add(new TextLine(start, lastBreak, inkedAtBreak));
                    i = start = lastBreak;
                    advance = text.Advances[i];
                }
                else
                {
                    whole = false;
                    lines.Add(new TextLine(start, i, inked));
                    start = lastBreak = i;
                }
                pen = inked = 0;
            }
            pen += advance;
            if (!text.IsSpace(i)) inked = pen;
        }
        lines.Add(new TextLine(start, to, inked));
        return whole;
    }

    public static void Place(ShapedText text, List<TextLine> lines, List<PlacedGlyph> glyphs)
    {
        glyphs.Clear();
        for (var line = 0; line < lines.Count; line++) PlaceLine(text, lines[line], line, glyphs);
    }

    static void PlaceLine(ShapedText text, TextLine line, int number, List<PlacedGlyph> glyphs)
    {
        var end = line.End;
        while (end > line.Start && text.IsSpace(end - 1)) end--;
        var first = 0;
        while (first < text.Runs.Count && text.Runs[first].End <= line.Start) first++;
        var last = first;
        while (last < text.Runs.Count && text.Runs[last].Start < end) last++;
        if (first == last) return;

        Span<int> order = last - first <= 128 ? stackalloc int[last - first] : new int[last - first];
        for (var i = 0; i < order.Length; i++) order[i] = first + i;
        Reorder(text, order);

        var pen = 0f;
        foreach (var index in order)
        {
            var run = text.Runs[index];
            for (var i = run.FirstGlyph; i < run.FirstGlyph + run.Glyphs; i++)
            {
                var glyph = text.Glyphs[i];
                if (glyph.Start < line.Start || glyph.Start >= end) continue;
                glyphs.Add(new PlacedGlyph(run.Font, glyph.Id, glyph.Start, number, pen + glyph.X, glyph.Y,
                    glyph.Advance));
                pen += glyph.Advance;
            }
        }
    }

    // From the deepest level up, each stretch of runs at that level or deeper turns round.
    static void Reorder(ShapedText text, Span<int> order)
    {
        byte deepest = 0;
        foreach (var run in order) deepest = Math.Max(deepest, text.Runs[run].Level);
        for (var level = deepest; level > 0; level--)
            for (var i = 0; i < order.Length; i++)
            {
                var end = i;
                while (end < order.Length && text.Runs[order[end]].Level >= level) end++;
                order[i..end].Reverse();
                if (end > i) i = end;
            }
    }
}
