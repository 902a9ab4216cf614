/*
 * Settles where the benches find their art and leave their pictures, and writes some sprite sheets
 * out as they are. Sheets opens a display of the sheet's own size for each name, and saves through
 * PathOf like other samples.
 */
using Lavafall.Engine.Drawing;
using SkiaSharp;

namespace Lavafall.Bench.Drawing;

/// Pictures to look at: dotnet run --project bench -- drawing/samples writes them into shots/.
public static class Samples
{
    public static string ArtFolder => Path.Combine(Benchmarks.Content, "art");
    /// <summary>
    /// Sheets saves before it ends the frame.
    /// </summary>
    public static void Save(Display display, string name) =>
        display.Screenshot(PathOf(name));
    public static string PathOf(string name) => Path.Combine(Shots, name + ".png");

    static string Shots => Path.Combine(Benchmarks.Repository, "shots");

    [Benchmark("drawing/samples/sheets")]
    public static void Sheets()
    {
        using var art = new ArtLibrary(ArtFolder);
        foreach (var name in (string[])["pieces/coin", "ui/coin", "rigs/king", "backdrops/cave", "flags/de"])
        {
            var sheet = art.Sprite(name).Sheet;
            using var display = Display.InMemory(sheet.Picture.Width, sheet.Picture.Height);
            display.Begin(new(0x4A, 0x38, 0x70));
            // Without a matrix, each pixel of the sheet falls on one of the display.
            display.Canvas.ResetMatrix();
            display.Canvas.DrawImage(sheet.Picture, 0, 0, SKSamplingOptions.Default);
            // A slash would point into a subfolder; "ui/coin" becomes "sheet-ui-coin".
            Save(display, "sheet-" + name.Replace('/', '-'));
            display.End();
        }
    }
}
