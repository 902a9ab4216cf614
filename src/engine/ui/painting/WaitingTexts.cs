using Lavafall.Engine.Lettering;
using SkiaSharp;

namespace Lavafall.Engine;

/// Texts wait until something would be drawn over them, so that the pictures below many texts still are one command.
sealed class WaitingTexts
{
    readonly record struct Waiting(TextBlock Text, SKMatrix ToView, Vector2 Corner, float Alpha, SKRect Area);

    /// How far ink reaches beyond the area of its text.
    internal const float Ink = 20;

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
        foreach (var text in texts)
        {
            canvas.Save();
            canvas.Concat(text.ToView);
            text.Text.Draw(canvas, text.Corner.X, text.Corner.Y, text.Alpha);
            canvas.Restore();
        }
        texts.Clear();
    }
}
