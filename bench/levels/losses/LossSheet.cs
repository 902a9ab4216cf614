/*
 * Draws a sheet with a row for each told line: on the left the popup cut out of the photo and
 * scaled to a fixed width, on the right the notes on how it came. Draw keeps the order it is
 * given, so the caller sorts. It reads the photos through pictureOf, so they must not be deleted
 * before it returns. Wrap breaks the list of moves to the room beside the photo.
 */
using System.Globalization;
using SkiaSharp;

namespace Lavafall.Bench.Levels;

/// One picture with all that players of a level are told: each time the part of the popup, and beside it how that came.
static class LossSheet
{
    /// Where the photo and the line stand in a picture of the popup, in parts of it.
    static readonly SKRect popup = new(0.09f, 0.465f, 0.91f, 0.655f);

    const int Width = 980, PopupWidth = 460, RowHeight = 190, Margin = 12, TextSize = 17;

    internal static void Draw(string file, int level, List<ToldLine> lines, Func<ToldLine, string> pictureOf)
    {
        using var face = SKTypeface.FromFile(Path.Combine(Benchmarks.Content, "fonts/BalsamiqSans-Bold.ttf"));
        using var font = new SKFont(face, TextSize);
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        using var sheet = SKSurface.Create(new SKImageInfo(Width, lines.Count * RowHeight + Margin));
        var canvas = sheet.Canvas;
        canvas.Clear(SKColors.White);
        for (var i = 0; i < lines.Count; i++)
        {
            var (line, top) = (lines[i], i * RowHeight + Margin);
            // Without a readable photo the left side stays white, and the notes are still written.
            using (var picture = SKImage.FromEncodedData(pictureOf(line)))
            {
                if (picture != null)
                {
                    // A photo of 540 x 960 gives a part of 442.8 x 182.4; at a width of 460 that
                    // is 189.5 high and just fits the row of 190.
                    var part = new SKRect(popup.Left * picture.Width, popup.Top * picture.Height, popup.Right * picture.Width, popup.Bottom * picture.Height);
                    canvas.DrawImage(picture, part, SKRect.Create(Margin, top, PopupWidth, PopupWidth * part.Height / part.Width), new SKSamplingOptions(SKCubicResampler.Mitchell));
                }
            }
            var end = line.End;
            string[] notes =
            [
                $"Level {level}: {line.Times} people{(end.Number == 0 ? ", and the recorded mistake" : "")}",
                $"{end.Reason}, by {(end.By == "" ? "nobody" : end.By)}; words of the {end.Speaker.ToString().ToLowerInvariant()}",
                string.Create(CultureInfo.InvariantCulture, $"up to {line.Seconds} s after the last move"),
                .. Wrap(string.Join(", ", end.Moves), font),
                .. Array.ConvertAll(end.Absent, thing => $"Untrue? There is no {thing}."),
            ];
            // Baselines lie 22 apart, so eight lines fit into a row.
            for (var row = 0; row < notes.Length; row++)
                canvas.DrawText(notes[row], PopupWidth + 2 * Margin, top + (row + 1) * (TextSize + 5), SKTextAlign.Left, font, ink);
        }
        using var whole = sheet.Snapshot();
        using var data = whole.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    static List<string> Wrap(string text, SKFont font)
    {
        var lines = new List<string> { "" };
        foreach (var word in text.Split(' '))
        {
            // The room is 980 - 460 - 36 = 484. The space after the word is not measured, and a
            // word wider than the room is not split.
            if (font.MeasureText(lines[^1] + word) > Width - PopupWidth - 3 * Margin) lines.Add("");
            lines[^1] += word + " ";
        }
        return lines;
    }
}
