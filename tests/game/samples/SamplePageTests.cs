/*
 * Loads each sample page into a running game and looks for two signs of trouble: a picture hardly
 * different from the empty scene, and errors in the log. Look takes the picture before and after
 * the page is loaded, and the two are compared point by point. Each case has its own data folder,
 * which also holds the picture.
 */
using Lavafall.Engine;
using SkiaSharp;

namespace Lavafall.Game.Tests;

/// Opens every sample page (`--sample NAME`) and compares its picture with the empty scene.
public sealed class SamplePageTests : IDisposable
{
    static readonly string content = FindContent();
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
    readonly List<string> errors = [];

    /// <summary>
    /// The page "assets" is left out and gets no picture test.
    /// </summary>
    public static TheoryData<string> Pages => [.. Array.FindAll(Array.ConvertAll(
        Directory.GetFiles(Path.Combine(content, "scenes", "samples"), "*.json"),
        file => Path.GetFileNameWithoutExtension(file)), name => name != "assets")];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [MemberData(nameof(Pages))]
    public void PageShowsSomething(string page)
    {
        using var game = GameStart.Start(new() { ContentFolder = content, DataFolder = folder,
            Picture = PictureMode.OffscreenGl }, scene: "gameplay");
        Log.Received += (level, text, _) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
        };
        using var empty = Look();
        game.AsGame(() => game.Scenes.Load("samples/" + page));
        using var picture = Look();

        var changed = 0;
        // Every fourth point in both directions is enough, one in sixteen. At 1280 by 720 that
        // makes 57600 points, of which 2880 must have changed to reach the 5 percent.
        for (var y = 0; y < picture.Height; y += 4)
            for (var x = 0; x < picture.Width; x += 4)
                if (picture.GetPixel(x, y) != empty.GetPixel(x, y)) changed++;
        Assert.InRange(changed / (picture.Width / 4f * picture.Height / 4), 0.05f, 1);
        Assert.Empty(errors);

        SKBitmap Look()
        {
            var driver = new GameDriver(game);
            // Both pictures use the same file. The first is decoded into memory before the second
            // overwrites it.
            var file = Path.Combine(folder, "picture.png");
            driver.Run(0.2f);
            driver.Screenshot(file);
            return SKBitmap.Decode(file);
        }
    }

    static string FindContent()
    {
        // Climbs from the folder of the built tests to the one with the solution file, where the
        // content lies.
        var place = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(place.FullName, "Lavafall.slnx"))) place = place.Parent!;
        return Path.Combine(place.FullName, "content");
    }
}
