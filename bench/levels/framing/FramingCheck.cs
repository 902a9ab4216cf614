using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Lavafall.Engine.Animation;
using Orvane.LevelSystem;
using Orvane.SceneFlow;
using SkiaSharp;

namespace Lavafall.Bench.Levels;

/// Looks at boards while nobody has touched them yet, and tells who is cut off by the edge of the picture, reaches into a wall
/// or a pin, or has too little air around the head.
///     framing 101-125      these levels
///     framing my_draft     a template without a number
///     framing won 7        when the solution has won, and everybody stands where he has gone; `lost`: after the mistake
/// Leaves a picture of each board, and one with rings at these places.
static class FramingCheck
{
    /// Everybody has come in by then.
    const float SecondsToArrive = 1;

    const float TimeBetweenLooks = 0.25f;
    const int Looks = 9;

    /// Before the popup comes.
    const int LooksAtEnd = 5;

    static readonly string folder = Path.Combine(Benchmarks.Repository, ".cache/framing");

    [Command("framing", "[won|lost] FIRST-LAST", "who is cut off by the picture, a wall or a pin at the start or the end, or has too little air around the head")]
    internal static void Run(string[] words)
    {
        Directory.CreateDirectory(folder);
        var end = words[0] is "won" or "lost" ? words[0] : "";
        var boards = words.Skip(end == "" ? 0 : 1).SelectMany(BoardsOf).ToList();
        var flaws = boards.Sum(board =>
        {
            var found = Look(board, end);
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
    static List<Flaw> Look(string board, string end)
    {
        var seen = new List<Flaw>();
        List<Flaw> lasting = [];
        BoardRounds.Visit(board, 1, driver =>
        {
            if (end == "") ProofRound.Begin(driver);
            else PlayToEnd(driver, end == "won");
            var looks = end == "" ? Looks : LooksAtEnd;
            if (end == "") driver.Run(SecondsToArrive);
            for (var look = 0; look < looks; look++)
            {
                seen.AddRange(driver.Game.Scenes.FindAll<SkeletalAnimation>().SelectMany(FigureRoom.Find)
                    .GroupBy(flaw => (flaw.Who, flaw.Kind)).Select(same => same.MinBy(flaw => flaw.Points)!));
                driver.Run(TimeBetweenLooks);
            }
            lasting = [.. seen.GroupBy(flaw => (flaw.Who, flaw.Kind)).Where(same => same.Count() > looks / 2).Select(same => same.Last())];
            var picture = Path.Combine(folder, $"{board}{end}.png");
            driver.Screenshot(picture);
            if (lasting.Count > 0) Mark(picture, Path.Combine(folder, $"{board}{end}-flaws.png"), lasting);
        });
        return lasting;
    }

    static void PlayToEnd(GameDriver driver, bool wins)
    {
        LevelComponent? level = null;
        ProofRound.Play(driver, () => ProofPlayer.Play(wins ? OrderWorker.Proof.Win : OrderWorker.Proof.Lose),
            () => (level ??= driver.Find<LevelComponent>()).State == ELevelState.LEVEL_WIN);
    }

    static void Mark(string file, string marked, IEnumerable<Flaw> flaws)
    {
        using var picture = SKBitmap.Decode(file);
        using (var canvas = new SKCanvas(picture))
        using (var ring = new SKPaint { Color = SKColors.Red, IsStroke = true, StrokeWidth = 2, IsAntialias = true })
            foreach (var flaw in flaws) canvas.DrawCircle(flaw.At.X, flaw.At.Y, 12, ring);
        using var stream = File.Create(marked);
        picture.Encode(stream, SKEncodedImageFormat.Png, 100);
    }
}
