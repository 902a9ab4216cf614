using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lavafall.Engine.Lettering;

/// A text in a box, as a component owns it. Set what it shows; it is laid out when next measured or drawn.
/// Counters cost no memory when they change, and other texts seen lately are not shaped again.
public sealed class TextBlock(Fonts fonts) : IDisposable
{
    // Every script gets the same line, with capitals in its middle: a label doesn't jump when the language changes.
    internal const float Ascent = 0.95f;
    internal const float Descent = 0.25f;
    const float SizeStep = 0.5f;

    readonly RichText rich = new();
    readonly ShapedText counter = new();
    readonly List<TextLine> lines = [], trial = [];
    readonly List<PlacedGlyph> glyphs = [];
    readonly List<Letter> letters = [];
    readonly List<TextIcon> icons = [];
    readonly TextPainter painter = new(fonts);
    char[] source = new char[32];
    int sourceLength;
    ShapedText? shaped;
    bool laidOut;
    float shownSize;
    SKRect bounds;

    public string Text
    {
        get => source.AsSpan(0, sourceLength).ToString();
        set => Set(value);
    }

    public FontFace Face
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            shaped = null;
            laidOut = false;
        }
    }

    /// Height of an em. With `AutoSize` the largest that is tried.
    public float Size { get; set => Change(ref field, value); } = 24;
    /// Makes the text smaller, down to `MinSize`, until it fits into the box without tearing a word.
    public bool AutoSize { get; set => Change(ref field, value); }
    public float MinSize { get; set => Change(ref field, value); } = 10;
    public bool Wrap { get; set => Change(ref field, value); } = true;
    /// 1 is the normal distance of lines.
    public float LineSpacing { get; set => Change(ref field, value); } = 1;
    /// Without a width or height, the text lies around the point at which it is drawn.
    public float Width { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public float Height { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public TextAlign Align { get; set => Change(ref field, value); } = TextAlign.Center;
    public TextAnchor Anchor { get; set => Change(ref field, value); } = TextAnchor.Middle;
    public TextStyle Style { get; set; } = TextStyle.Cream;
    /// Of what stands after the first line break, where the text itself names no colour.
    public Color? ColorAfterBreak { get; set => Change(ref field, value); }

    /// The size in use: `Size`, or what auto-size chose.
    public float ShownSize => LaidOut().shownSize;
    public int LineCount => LaidOut().lines.Count;
    /// All lines from top to bottom, and from the leftmost letter to the rightmost.
    public SKRect Bounds => LaidOut().bounds;
    /// In the order in which they are seen, without spaces. Valid until the text changes.
    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(LaidOut().letters);
    public IReadOnlyList<TextIcon> Icons => LaidOut().icons;

    /// For text that isn't a string yet, such as a number formatted in place.
    public void Set(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(source.AsSpan(0, sourceLength))) return;
        if (source.Length < text.Length) source = new char[text.Length * 2];
        text.CopyTo(source);
        sourceLength = text.Length;
        shaped = null;
        laidOut = false;
    }

    /// The room that the text takes at full size on lines of the given width.
    public Vector2 PreferredSize(float width = float.PositiveInfinity)
    {
        TextLayout.Cut(Shaped(), width / Size, lines);
        laidOut = false;
        return new Vector2(WidestLine() * Size, HeightAt(Size));
    }

    /// Bends the text along a curve, until it is laid out anew: `height` gives the lift, upwards, from 0 at the
    /// left edge to 1 at the right one. Each letter also turns along the slope.
    public void Bend(Func<float, float> height)
    {
        const float near = 0.0001f;
        LaidOut();
        painter.Poses.Clear();
        if (bounds.Width <= 0) return;
        foreach (var glyph in painter.Glyphs)
        {
            var letter = letters[glyph.Letter];
            var middle = (letter.Left + letter.Right) / 2;
            var at = (middle - bounds.Left) / bounds.Width;
            var lift = height(at);
            var slope = (height(at + near) - lift) / (near * bounds.Width);
            painter.Poses.Add(new LetterPose(middle, lift, MathF.Atan(slope)));
        }
    }

    /// Draws the box with its top left corner at the given point of a canvas whose y grows downwards.
    public void Draw(SKCanvas canvas, float x, float y, float alpha = 1)
    {
        LaidOut();
        if (glyphs.Count == 0 || alpha <= 0) return;
        var level = canvas.Save();
        canvas.Translate(x, y);
        painter.Draw(canvas, Style, alpha, bounds);
        canvas.RestoreToCount(level);
    }

    public void Dispose() => painter.Dispose();

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        laidOut = false;
    }

    ShapedText Shaped()
    {
        if (shaped != null) return shaped;
        rich.Parse(source.AsSpan(0, sourceLength));
        return shaped = fonts.Shaper.Shape(rich.Letters, Face, counter);
    }

    TextBlock LaidOut()
    {
        if (laidOut) return this;
        var text = Shaped();
        shownSize = AutoSize ? LargestFitting(text) : Size;
        CutAt(text, shownSize);
        if (Align == TextAlign.Center) TextLayout.Balance(text, lines, trial);
        TextLayout.Place(text, lines, glyphs);
        painter.Start(shownSize, LineHeight(shownSize), text == counter);
        PutInBox();
        laidOut = true;
        return this;
    }

    bool CutAt(ShapedText text, float size) =>
        TextLayout.Cut(text, Wrap ? Width / size : float.PositiveInfinity, lines);

    float LargestFitting(ShapedText text)
    {
        var low = 0;
        var high = Math.Max(0, (int)((Size - MinSize) / SizeStep));
        while (low < high)
        {
            var steps = (low + high) / 2;
            var size = Size - steps * SizeStep;
            if (CutAt(text, size) && WidestLine() * size <= Width + 0.01f && HeightAt(size) <= Height + 0.01f)
                high = steps;
            else
                low = steps + 1;
        }
        return Size - low * SizeStep;
    }

    float LineHeight(float size) => (Ascent + Descent) * size * LineSpacing;

    float HeightAt(float size) => (Ascent + Descent) * size + (lines.Count - 1) * LineHeight(size);

    float WidestLine()
    {
        var widest = 0f;
        foreach (var line in lines) widest = Math.Max(widest, line.Width);
        return widest;
    }

    void PutInBox()
    {
        letters.Clear();
        icons.Clear();
        var size = shownSize;
        var spare = float.IsFinite(Height) ? Height - HeightAt(size) : -HeightAt(size);
        var top = spare * (int)Anchor / 2;
        bounds = new SKRect(float.MaxValue, top, float.MinValue, top + HeightAt(size));
        foreach (var glyph in glyphs)
        {
            var free = (float.IsFinite(Width) ? Width : 0) - lines[glyph.Line].Width * size;
            var left = free * (int)Align / 2 + glyph.X * size;
            var right = left + glyph.Advance * size;
            var lineTop = top + glyph.Line * LineHeight(size);
            if (letters.Count > 0 && letters[^1] is var last && last.Index == glyph.Letter && last.Line == glyph.Line)
            {
                if (glyph.Advance > 0)
                    letters[^1] = last with { Left = Math.Min(last.Left, left), Right = Math.Max(last.Right, right) };
            }
            else
                letters.Add(new Letter(glyph.Letter, glyph.Line, left, right, lineTop,
                    lineTop + (Ascent + Descent) * size, lineTop + Ascent * size));
            bounds.Left = Math.Min(bounds.Left, left);
            bounds.Right = Math.Max(bounds.Right, right);
            if (glyph.Font == ShapedText.NoFont)
                icons.Add(new TextIcon(rich.IconAt(glyph.Letter), left, lineTop + 0.025f * size, right - left));
            else
                painter.Glyphs.Add(new InkedGlyph(glyph.Font, glyph.Id, letters.Count - 1, left, glyph.Y * size,
                    lineTop + Ascent * size, ColorAt(glyph.Letter)));
        }
        if (glyphs.Count == 0) bounds.Left = bounds.Right = 0;
    }

    Color? ColorAt(int letter) =>
        rich.ColorAt(letter) ?? (ColorAfterBreak != null && rich.Letters[..letter].Contains('\n') ? ColorAfterBreak : null);
}
