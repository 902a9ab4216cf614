/*
 * Times text blocks in two settings. Run draws 60 labels into a picture recorder, first unchanged
 * and then as counters, and goes on to one dialogue block that gets a new text on each step. It
 * then hands the same labels to OnSoftwareOpenGl, which draws them into an offscreen display. The
 * blocks are made from one Fonts object, and the labels are disposed only after the second part is
 * done with them.
 */
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;
using SkiaSharp;

namespace Lavafall.Bench;

/// What 60 labels cost when nothing changes, when they count, and when a dialogue types itself out.
public static class TextBenchmarks
{
    const int Labels = 60;

    [Benchmark("text")]
    public static void Run()
    {
        using var fonts = new Fonts(Path.Combine(Benchmarks.Content, "fonts"));
        using var surface = SKSurface.Create(new SKImageInfo(540, 960));
        // Records the calls only: the painting itself is the drawing side's to measure.
        using var recorder = new SKPictureRecorder();
        var labels = new TextBlock[Labels];
        for (var i = 0; i < Labels; i++)
            labels[i] = new TextBlock(fonts) { Text = $"Label number {i}", Width = 200, Height = 40 };
        // Lays the labels out in 3 columns and 20 rows: label 7 goes to (180, 90), and the last
        // row ends at 19 * 45 + 40 = 895, inside the height of 960. The change runs just before
        // its label is drawn, so its cost is in the measured time.
        void Draw(Action<int> change)
        {
            var canvas = recorder.BeginRecording(new SKRect(0, 0, 540, 960));
            for (var i = 0; i < Labels; i++)
            {
                change(i);
                labels[i].Draw(canvas, i % 3 * 180, i / 3 * 45);
            }
            recorder.EndRecording().Dispose();
        }

        Benchmarks.Measure("text: 60 labels at rest", 300, () => Draw(_ => { }));

        var count = 0;
        // Shared by the labels, so that counting makes no string. The longest int, 2,147,483,647,
        // takes 13 characters and fits.
        var digits = new char[16];
        Benchmarks.Measure("text: 60 counters, all changing", 300, () => Draw(i =>
        {
            (count++).TryFormat(digits, out var length, "N0");
            labels[i].Set(digits.AsSpan(0, length));
        }));

        var source = "The ogre guards the old treasure of the kingdom. Pull the right pin first!";
        using var dialogue = new TextBlock(fonts) { Width = 300, Height = 200 };
        var shown = 0;
        Benchmarks.Measure("text: a dialogue types one letter", 300, () =>
        {
            // Runs 1, 2, 3 up to the last index, then 0 again. At 3 the text is "The", the
            // zero-alpha tag, then the rest, so the whole sentence stays in the text while only
            // its start is visible.
            shown = (shown + 1) % source.Length;
            dialogue.Text = source.Insert(shown, "<color=#00000000>");
            dialogue.Draw(surface.Canvas, 0, 0);
        });

        Benchmarks.Measure("text: shape a new text, auto-size", 300, () =>
        {
            dialogue.AutoSize = true;
            // The running count makes each text differ from the one before. Reading Bounds asks
            // for the result without drawing it.
            dialogue.Text = $"{source} {count++}";
            _ = dialogue.Bounds;
        });
        OnSoftwareOpenGl(labels);
        foreach (var label in labels) label.Dispose();
    }

    static void OnSoftwareOpenGl(TextBlock[] labels)
    {
        using var display = Display.OpenOffscreen();
        var frame = 0;
        void Draw(bool count, float scale)
        {
            display.Begin(new SKColor(0xFF3A2C5E));
            display.Canvas.Scale(scale);
            for (var i = 0; i < labels.Length; i++)
            {
                // Frame 0 puts the names back, since the labels arrive showing counters. When
                // counting, label 7 in frame 5 shows 1012.
                if (count || frame == 0) labels[i].Text = count ? $"{1000 + i + frame}" : $"Label number {i}";
                labels[i].Draw(display.Canvas, i % 3 * 180, i / 3 * 45);
            }
            frame++;
            display.End();
        }
        // The cost of Begin and End alone, to compare the other OpenGL figures with.
        Benchmarks.Measure("text: empty frame, OpenGL", 100, () =>
        {
            display.Begin(new SKColor(0xFF3A2C5E));
            display.End();
        });
        Benchmarks.Measure("text: 60 labels at rest, OpenGL", 100, () => Draw(false, 1));
        Benchmarks.Measure("text: 60 counters, all changing, OpenGL", 100, () => Draw(true, 1));
        Benchmarks.Measure("text: 60 counters at rest, OpenGL", 100, () =>
        {
            // Any frame but 0 keeps Draw from resetting the texts, so the counters stay as the
            // last measurement left them.
            frame = 1;
            Draw(false, 1);
        });
        // Makes the next Draw restore the names, and starts the scale at 0.50. It climbs by 0.01 a
        // frame to 0.99, then begins again.
        frame = 0;
        Benchmarks.Measure("text: 60 labels growing, OpenGL", 100, () => Draw(false, 0.5f + frame % 50 * 0.01f));
    }
}
