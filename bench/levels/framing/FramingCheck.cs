using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.SceneFlow;
using SkiaSharp;

namespace Lavafall.Bench.Levels;

/// Looks at boards while nobody has touched them yet, and tells who is cut off by the edge of the picture, reaches into a wall
/// or a pin, or has too little air around the head.
///     framing 101-125      these levels
///     framing my_draft     a template without a number
/// A picture of each such board has rings at these places.
static class FramingCheck
{
    /// Everybody has come in by then.
    const float SecondsToArrive = 1;

    const float TimeBetweenLooks = 0.25f;
    const int Looks = 9;

    static readonly string folder = Path.Combine(Benchmarks.Repository, ".cache/framing");

    [Command("framing", "FIRST-LAST", "who is cut off by the picture, a wall or a pin at the start, or has too little air around the head")]
    internal static void Run(string[] words)
    {
        Directory.CreateDirectory(folder);
        var boards = words.SelectMany(BoardsOf).ToList();
        var flaws = boards.Sum(board =>
        {
            var found = Look(board);
            foreach (var flaw in found) Console.WriteLine($"{board,5}  {flaw}");
            return Math.Min(found.Count, 1);
        });
        Console.WriteLine($"{flaws} of {boards.Count} boards need more room; see {folder}");
    }

    static IEnumerable<string> BoardsOf(string word) =>
        Array.ConvertAll(word.Split('-'), end => int.TryParse(end, CultureInfo.InvariantCulture, out var level) ? level : 0) is var ends && ends[0] > 0
            ? Enumerable.Range(ends[0], ends[^1] - ends[0] + 1).Select(level => $"{level}")
            : [word];

    /// Whoever starts or looks round for a moment may touch a wall.
    static List<Flaw> Look(string board)
    {
        var seen = new List<Flaw>();
        List<Flaw> lasting = [];
        BoardRounds.Visit(board, 1, driver =>
        {
            ProofRound.Begin(driver);
            driver.Run(SecondsToArrive);
            for (var look = 0; look < Looks; look++)
            {
                seen.AddRange(driver.Game.Scenes.FindAll<SkeletalAnimation>().SelectMany(FigureRoom.Find)
                    .GroupBy(flaw => (flaw.Who, flaw.Kind)).Select(same => same.MinBy(flaw => flaw.Points)!));
                driver.Run(TimeBetweenLooks);
            }
            lasting = [.. seen.GroupBy(flaw => (flaw.Who, flaw.Kind)).Where(same => same.Count() > Looks / 2).Select(same => same.Last())];
            if (lasting.Count > 0) Draw(driver, Path.Combine(folder, $"{board}.png"), lasting);
        });
        return lasting;
    }

    static void Draw(GameDriver driver, string file, IEnumerable<Flaw> flaws)
    {
        driver.Screenshot(file);
        using var picture = SKBitmap.Decode(file);
        using (var canvas = new SKCanvas(picture))
        using (var ring = new SKPaint { Color = SKColors.Red, IsStroke = true, StrokeWidth = 2, IsAntialias = true })
            foreach (var flaw in flaws) canvas.DrawCircle(flaw.At.X, flaw.At.Y, 12, ring);
        using var stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
