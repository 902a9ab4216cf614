using System.Linq;
using System.Text.RegularExpressions;
using Orvane.Match3;

namespace Lavafall.Bench.Gems;

/// Rolls the first colours of a level's boards, without a match and with a move, and writes them into its file.
static class GemRoll
{
    internal static void Write(int number)
    {
        var boards = GemLevel.Read(number).Boards.ToList();
        var file = Path.Combine(Benchmarks.Content, "levels", $"level_{number:000}.json");
        var matrix = new Regex(@"""matrixCollors"": \[\s*(\[[^\]]*\],?\s*)+\]");
        var text = File.ReadAllText(file);
        if (matrix.Count(text) != boards.Count)
            throw new InvalidDataException($"{file} has {matrix.Count(text)} matrixCollors for {boards.Count} boards");
        // The boards stand in the file as they do along the road.
        var next = 0;
        File.WriteAllText(file, matrix.Replace(text, old =>
        {
            var plan = boards[next++];
            return plan.IsWall ? old.Value : $"\"matrixCollors\": [{string.Join(", ", Roll(plan))}]";
        }));
        Console.WriteLine($"{file} has new colours");
    }

    static IEnumerable<string> Roll(GemPlan plan)
    {
        var board = new GemBoard(plan, new Random(Environment.ProcessId).Next);
        if (!board.DealAnew()) throw new InvalidOperationException("No deal of this board has a move.");
        for (var y = 0; y < board.Rows; y++)
            yield return $"[{string.Join(", ", Enumerable.Range(0, board.Columns).Select(x => (int)ColorAt(board[x, y])))}]";
    }

    static ColorType ColorAt(Gem gem) => gem.IsColored || gem.Color == ColorType.Item ? gem.Color : ColorType.Yellow;
}
