using System.Runtime.InteropServices;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;
using SkiaSharp;

namespace Lavafall.Engine;

/// Texts wait until something would be drawn over them, so that the pictures below many texts still are one command.
sealed class WaitingTexts
{
    readonly record struct Waiting(TextBlock Text, SKMatrix ToView, Vector2 Corner, float Alpha, SKRect Area);

    /// How far ink reaches beyond the area of its text.
    internal const float Ink = 20;

    static readonly SKPaint fade = new();
    readonly List<Waiting> texts = [];

    internal void Add(TextBlock text, in SKMatrix toView, Vector2 corner, float alpha, SKRect area) =>
        texts.Add(new(text, toView, corner, alpha, area));

    /// Whether one of them lies there.
    internal bool LieUnder(SKRect area)
    {
        foreach (var text in texts)
            if (text.Area.IntersectsWith(area)) return true;
        return false;
    }

    internal void Draw(SKCanvas canvas)
    {
        var all = CollectionsMarshal.AsSpan(texts);
        for (int start = 0, end; start < all.Length; start = end)
        {
            for (end = start + 1; end < all.Length && all[end].Alpha == all[start].Alpha;) end++;
            if (end - start > 1 && all[start].Alpha < 1) DrawTogether(canvas, all[start..end]);
            else
                foreach (ref readonly var text in all[start..end]) Draw(canvas, text, text.Alpha);
        }
        texts.Clear();
    }

    /// The texts of a window that opens or closes fade on one layer: each alone would need one of its own.
    static void DrawTogether(SKCanvas canvas, ReadOnlySpan<Waiting> fading)
    {
        var area = fading[0].Area;
        foreach (ref readonly var text in fading) area = SKRect.Union(area, text.Area);
        canvas.SaveFading(fading[0].Alpha, fade, SKRect.Inflate(area, Ink, Ink));
        foreach (ref readonly var text in fading) Draw(canvas, text, alpha: 1);
        canvas.Restore();
    }

    static void Draw(SKCanvas canvas, in Waiting text, float alpha)
    {
        canvas.Save();
        canvas.Concat(text.ToView);
        text.Text.Draw(canvas, text.Corner.X, text.Corner.Y, alpha);
        canvas.Restore();
    }
}
