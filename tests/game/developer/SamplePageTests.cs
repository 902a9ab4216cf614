/*
 * Opens each sample page twice: once for a screenshot, which must differ enough from that of the
 * bare stage, and once to run for five seconds without failing.
 */
using SkiaSharp;

namespace Lavafall.Game.Tests;

/// Opens every sample page (`--sample NAME`) and compares its picture with the empty scene.
public class SamplePageTests
{
    public static TheoryData<string> Pages => TestGame.Templates("scenes/samples");

    /// <summary>
    /// Static, so the empty stage is drawn once and serves all pages.
    /// </summary>
    static readonly SKBitmap empty = Look("stage");

    [Theory]
    [MemberData(nameof(Pages))]
    public void Page_shows_something(string page)
    {
        using var picture = Look("samples/" + page);
        var changed = 0;
        for (var y = 0; y < picture.Height; y += 4)
            for (var x = 0; x < picture.Width; x += 4)
                if (picture.GetPixel(x, y) != empty.GetPixel(x, y)) changed++;
        // Only each fourth pixel across and down is compared, so the total is divided likewise,
        // with 4f to avoid whole-number division. At least one in a hundred must differ.
        Assert.InRange(changed / (picture.Width / 4f * picture.Height / 4), 0.01f, 1);
    }

    static SKBitmap Look(string scene)
    {
        using var game = new TestGame(scene: scene, picture: PictureMode.OffscreenGl);
        var file = Path.Combine(game.Folder, "picture.png");
        game.Driver.Run(0.2f);
        game.Driver.Screenshot(file);
        return SKBitmap.Decode(file);
    }

    [Theory]
    [MemberData(nameof(Pages))]
    public void Page_runs_on(string page)
    {
        using var game = new TestGame(scene: "samples/" + page);
        game.Driver.Run(5);
    }
}
