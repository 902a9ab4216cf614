/*
 * Compares each page under scenes/samples with the gameplay scene, both drawn by the same game. A
 * page passes if enough pixels differ and no error was noted. The pages are read from the folder,
 * so a new JSON file there is tested without a change here; assets is left out by name.
 */
using SkiaSharp;

namespace Lavafall.Engine.Tests.Drawing;

/// Opens every sample page as `--sample NAME` does and looks at its picture.
public sealed class SamplePageTests
{
    static readonly string folder = Path.Combine(TestRuntime.GameContent, "scenes", "samples");

    public static TheoryData<string> Pages => [.. Array.FindAll(Array.ConvertAll(Directory.GetFiles(folder, "*.json"),
        file => Path.GetFileNameWithoutExtension(file)), name => name != "assets")];

    [Theory]
    [MemberData(nameof(Pages))]
    public void PageShowsSomething(string page)
    {
        using var game = new TestRuntime(TestRuntime.GameContent, PictureMode.OffscreenGl);
        using var empty = Look("gameplay");
        using var picture = Look("samples/" + page);

        var changed = 0;
        for (var y = 0; y < picture.Height; y += 4)
            for (var x = 0; x < picture.Width; x += 4)
                if (picture.GetPixel(x, y) != empty.GetPixel(x, y)) changed++;
        // One pixel in 16 is compared. A picture of 400 x 800 would give 20000 of them, of which
        // 1000 must differ.
        Assert.InRange(changed / (picture.Width / 4f * picture.Height / 4), 0.05f, 1);
        Assert.Empty(game.Errors);

        SKBitmap Look(string scene)
        {
            game.Runtime.Scenes.Load(scene);
            game.Frames(10);
            var file = Path.GetTempFileName();
            new GameDriver(game.Runtime).Screenshot(file);
            var pixels = SKBitmap.Decode(file);
            File.Delete(file);
            return pixels;
        }
    }
}
