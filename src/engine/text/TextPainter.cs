using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Engine.Lettering;

/// Draws a laid-out text: the edge and the ink, then the letters. An ordinary text is two calls whatever its length;
/// curved texts, and counters while they count, go letter by letter from glyphs that all texts share.
internal sealed class TextPainter(Fonts fonts) : IDisposable
{
    /// Ink thicker than this part of the size would fill small letters.
    const float ThickestInk = 0.12f;
    /// The letters' light begins at the height of capitals.
    const float Capitals = 0.7f;

    /// A counter that stood still for so many frames is drawn like any other text, which is faster.
    const int CounterRests = 10;

    /// The ink holds every letter twice, the second time as far down as the edge shows.
    readonly record struct Part(Color? Color, SKTextBlob Letters, SKTextBlob? Ink);

    readonly List<Part> parts = [];
    float partsEdge;
    SKShader? light;
    (Color Top, Color Bottom, float Size, float LineHeight) lightFor;
    float size;
    float lineHeight;
    int framesToRest;

    public List<InkedGlyph> Glyphs { get; } = [];
    /// One for each glyph of a curved text, else empty.
    public List<LetterPose> Poses { get; } = [];

    public void Start(float newSize, float newLineHeight, bool isCounter)
    {
        DropParts();
        Glyphs.Clear();
        Poses.Clear();
        size = newSize;
        lineHeight = newLineHeight;
        framesToRest = isCounter ? CounterRests : 0;
    }

    /// Leaves the canvas for its caller to restore. `area` is around all letters.
    public void Draw(SKCanvas canvas, in TextStyle style, float alpha, SKRect area)
    {
        if (Glyphs.Count == 0) return;
        var pens = fonts.Pens;
        var width = Math.Min(style.InkWidth, size * ThickestInk);
        var isInked = width > 0 && style.Ink.A > 0;
        if (isInked && alpha < 1)
        {
            // The ink must not show through the letters.
            canvas.SaveFading(alpha, pens.Fade, Poses.Count > 0 ? null : SKRect.Inflate(area, size, size));
            alpha = 1;
        }
        // From here on, y is counted from the first baseline: that is where the light is anchored.
        canvas.Translate(0, Glyphs[0].Baseline);
        var edge = isInked ? style.Edge * width / style.InkWidth : 0;
        var light = style.Top == style.Bottom ? null : Light(style);
        pens.Ink.StrokeWidth = width * 2;
        if (framesToRest > 0 || Poses.Count > 0) DrawOneByOne(canvas, style, isInked, edge, light, alpha);
        else DrawParts(canvas, style, isInked, edge, light, alpha);
        pens.Fill.Shader = null;
        if (framesToRest > 0) framesToRest--;
    }

    public void Dispose()
    {
        DropParts();
        light?.Dispose();
    }

    void DrawParts(SKCanvas canvas, in TextStyle style, bool isInked, float edge, SKShader? light, float alpha)
    {
        if (parts.Count == 0 || partsEdge != edge || isInked == parts[0].Ink is null) MakeParts(isInked, edge);
        var pens = fonts.Pens;
        foreach (var part in parts)
            if (isInked && Prepare(pens.Ink, style.Ink, null, part.Color, alpha))
                canvas.DrawText(part.Ink!, 0, 0, pens.Ink);
        foreach (var part in parts)
            if (Prepare(pens.Fill, style.Top, light, part.Color, alpha))
                canvas.DrawText(part.Letters, 0, 0, pens.Fill);
    }

    void DrawOneByOne(SKCanvas canvas, in TextStyle style, bool isInked, float edge, SKShader? light, float alpha)
    {
        if (edge > 0)
        {
            canvas.Translate(0, edge);
            DrawOneByOne(canvas, fonts.Pens.Ink, style.Ink, null, alpha);
            canvas.Translate(0, -edge);
        }
        if (isInked) DrawOneByOne(canvas, fonts.Pens.Ink, style.Ink, null, alpha);
        DrawOneByOne(canvas, fonts.Pens.Fill, style.Top, light, alpha);
    }

    void DrawOneByOne(SKCanvas canvas, SKPaint paint, Color color, SKShader? shader, float alpha)
    {
        var first = Glyphs[0].Baseline;
        for (var i = 0; i < Glyphs.Count; i++)
        {
            var glyph = Glyphs[i];
            if (i == 0 || glyph.Color != Glyphs[i - 1].Color)
                if (!Prepare(paint, color, shader, glyph.Color, alpha))
                {
                    while (i + 1 < Glyphs.Count && Glyphs[i + 1].Color == glyph.Color) i++;
                    continue;
                }
            var picture = fonts.Glyphs.Get(glyph.Font, glyph.Id, size);
            if (Poses.Count == 0)
            {
                canvas.DrawText(picture, glyph.X, glyph.Baseline - first + glyph.Y, paint);
                continue;
            }
            var pose = Poses[i];
            canvas.Save();
            canvas.Translate(pose.PivotX, glyph.Baseline - first - pose.Lift);
            canvas.RotateRadians(-pose.Turn);
            canvas.DrawText(picture, glyph.X - pose.PivotX, glyph.Y, paint);
            canvas.Restore();
        }
    }

    /// False for letters that are not seen. A colour from the text replaces the letters' light, but not the ink.
    static bool Prepare(SKPaint paint, Color color, SKShader? shader, Color? own, float alpha)
    {
        var isFill = paint.Style == SKPaintStyle.Fill;
        if (own is { } marked)
        {
            alpha *= marked.A;
            if (isFill)
            {
                color = marked with { A = 1 };
                shader = null;
            }
        }
        if (alpha <= 0) return false;
        paint.Color = new SKColor((color with { A = color.A * alpha }).ToArgb());
        if (isFill) paint.Shader = shader;
        return true;
    }

    // One part for each colour, so that only a text with marks takes more calls.
    void MakeParts(bool isInked, float edge)
    {
        DropParts();
        partsEdge = edge;
        for (int start = 0, end; start < Glyphs.Count; start = end)
        {
            var color = Glyphs[start].Color;
            for (end = start; end < Glyphs.Count && Glyphs[end].Color == color;) end++;
            SKTextBlob? ink = null;
            if (isInked)
            {
                if (edge > 0) AddRuns(start, end, edge);
                AddRuns(start, end, 0);
                ink = fonts.Pens.Builder.Build();
            }
            AddRuns(start, end, 0);
            parts.Add(new(color, fonts.Pens.Builder.Build()!, ink));
        }
    }

    /// Hands glyphs to the builder, each stretch in one font as a run.
    void AddRuns(int start, int end, float down)
    {
        var first = Glyphs[0].Baseline;
        var (ids, places) = (fonts.Pens.Ids, fonts.Pens.Places);
        while (start < end)
        {
            var font = Glyphs[start].Font;
            ids.Clear();
            places.Clear();
            for (; start < end && Glyphs[start].Font == font; start++)
            {
                ids.Add(Glyphs[start].Id);
                places.Add(new SKPoint(Glyphs[start].X, Glyphs[start].Baseline - first + Glyphs[start].Y + down));
            }
            fonts.Pens.Builder.AddPositionedRun(CollectionsMarshal.AsSpan(ids), fonts[font].At(size),
                CollectionsMarshal.AsSpan(places));
        }
    }

    // The light repeats with the lines, so that all of them are still one call.
    SKShader Light(in TextStyle style)
    {
        var wanted = (style.Top, style.Bottom, size, lineHeight);
        if (light != null && lightFor == wanted) return light;
        light?.Dispose();
        lightFor = wanted;
        var top = new SKColor(style.Top.ToArgb());
        var bottom = new SKColor(style.Bottom.ToArgb());
        var letters = Math.Min(0.9f, Capitals * size / lineHeight);
        var below = Math.Min(0.95f, letters + TextBlock.Descent * size / lineHeight);
        light = SKShader.CreateLinearGradient(
            new SKPoint(0, -Capitals * size), new SKPoint(0, -Capitals * size + lineHeight),
            [top, bottom, bottom, top, top], [0, letters, below, below, 1], SKShaderTileMode.Repeat);
        return light;
    }

    void DropParts()
    {
        foreach (var part in parts)
        {
            part.Letters.Dispose();
            part.Ink?.Dispose();
        }
        parts.Clear();
    }
}
