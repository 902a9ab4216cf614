/*
 * Rebuilds the whole table from the level files on each call, and takes only the measured figures
 * from the table that is already there. The order of levels comes from `assets.json`, while idea,
 * difficulty and shared board are read from each level's own file. A second table then groups the
 * levels by the board they finally rest on.
 */
using System.Globalization;
using System.Linq;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Lavafall.Bench.Levels;

/// Writes `docs/levels.md`: each level with its idea, its difficulty and what `levels` and `orders` have measured, and the
/// levels that share a board. The idea is the first sentence of the comment that the level's file begins with; the
/// difficulty, from 1 to 5, stands in its `LevelProof`. Figures of levels that weren't measured now stay as they were.
static partial class LevelTable
{
    /// Two columns.
    internal const string Unmeasured = " | ";

    static readonly string file = Path.Combine(Benchmarks.Repository, "docs/levels.md");
    static readonly string folder = Path.Combine(Benchmarks.Content, "levels");

    internal static void Write(IReadOnlyDictionary<int, string>? rates = null, IReadOnlyDictionary<int, string>? wins = null)
    {
        // The level files begin with comments, which the parser would otherwise reject.
        var options = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
        using var order = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "assets.json")), options);
        // The order of the entries is kept: the rows follow it, and the distances below are only
        // right if the numbers rise.
        var levels = order.RootElement.EnumerateObject().Where(entry => entry.Name.StartsWith("Level_", StringComparison.Ordinal))
            .Select(entry => (Number: Number(entry.Name["Level_".Length..]), File: FileOf(entry.Value), Board: BoardOf(entry.Value)))
            .ToList();
        // Must be read to the end before the writer below empties the file. Rows of the second
        // table have too few columns to match, so they don't get in.
        var before = File.Exists(file)
            ? File.ReadLines(file).Select(line => Row().Match(line)).Where(row => row.Success)
                .ToDictionary(row => Number(row.Groups[1].Value), row => (Rates: row.Groups[2].Value, Wins: row.Groups[3].Value))
            : [];

        using var text = new StreamWriter(file);
        text.WriteLine("# The levels\n");
        text.WriteLine("Written by `dotnet run -c Release --project bench -- levels 1-200`. Random: how often pulling without thought wins.");
        text.WriteLine("Pace: the shortest time between two pulls at which the solution always wins.");
        text.WriteLine("Moves, by `orders 1-200`: those of the shortest win (≤: of the solution). Untouched: what stays as it was in every win of that length.\n");
        text.WriteLine("| level | idea | difficulty | random | pace | moves | untouched |\n|---|---|---|---|---|---|---|");
        foreach (var (number, level, _) in levels)
        {
            var known = before.GetValueOrDefault(number, (Rates: Unmeasured, Wins: Unmeasured));
            // A missing dictionary and a missing level both give null, and then the old pair of
            // columns is written again.
            text.WriteLine($"| {number} | {IdeaOf(level)} | {DifficultyOf(level)} | {rates?.GetValueOrDefault(number) ?? known.Rates} "
                + $"| {wins?.GetValueOrDefault(number) ?? known.Wins} |");
        }

        text.WriteLine("\n## Boards that come again\n\nThe closest first.\n\n| board | levels | levels between |\n|---|---|---|");
        // The distance is the smallest gap between neighbours: levels 3, 40 and 52 on one board
        // have gaps of 37 and 12, which gives 12.
        foreach (var (board, numbers, distance) in levels.GroupBy(level => level.Board, level => level.Number)
            .Where(shared => shared.Count() > 1)
            .Select(shared => (shared.Key, shared.ToList(), shared.Zip(shared.Skip(1), (one, next) => next - one).Min()))
            .OrderBy(shared => shared.Item3))
            text.WriteLine($"| {board} | {string.Join(", ", numbers)} | {distance} |");

        static string FileOf(JsonElement template) => template.GetProperty("use").GetString()!;

        // A board that comes again lies over the first, perhaps with other enemies or pins.
        string BoardOf(JsonElement template)
        {
            // Follows `use` down until it names something other than a level. If level_040 uses
            // level_003, and that uses a template, both get level_003 as their board.
            var below = FileOf(template);
            using var board = JsonDocument.Parse(File.ReadAllText(PathOf(below)), options);
            return board.RootElement.GetProperty("use").GetString()! is var next && next.StartsWith("level_", StringComparison.Ordinal)
                ? BoardOf(board.RootElement) : below;
        }

        string DifficultyOf(string board)
        {
            // Each level needs a `LevelProof`, or this throws; without a difficulty in it the cell
            // stays empty.
            using var level = JsonDocument.Parse(File.ReadAllText(PathOf(board)), options);
            return level.RootElement.GetProperty("LevelProof").TryGetProperty("difficulty", out var difficulty) ? $"{difficulty}" : "";
        }
    }

    static string IdeaOf(string board)
    {
        // Only the unbroken run of comment lines at the top counts, joined so that a sentence may
        // go over several lines.
        var comment = string.Join(' ', File.ReadLines(PathOf(board))
            .TakeWhile(line => line.StartsWith("//", StringComparison.Ordinal)).Select(line => line[2..].Trim()));
        return FirstSentence().Match(comment).Value;
    }

    static string PathOf(string board) => Path.Combine(folder, board + ".json");

    static int Number(string digits) => int.Parse(digits, CultureInfo.InvariantCulture);

    /// <summary>
    /// The mark has to stand before a space or the end, so "Wait 2.5 seconds. Then pull." gives
    /// "Wait 2.5 seconds." A comment without such a mark gives an empty idea.
    /// </summary>
    [GeneratedRegex(@"^.*?[.!?](?= |$)")]
    private static partial Regex FirstSentence();

    /// The level, and its figures in pairs.
    [GeneratedRegex(@"^\| (\d+) \|.*\| ([^|]*\|[^|]*) \| ([^|]*\|[^|]*) \|$")]
    private static partial Regex Row();
}
