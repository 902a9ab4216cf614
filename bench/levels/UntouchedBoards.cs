using System.Globalization;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Looks at boards for half a minute without a touch, and tells which are lost by that, or come nearer to it.
///     untouched            all levels
///     untouched 23 25      these
static class UntouchedBoards
{
    const int Levels = 200;
    const float SecondsToRead = 30;

    [Command("untouched", "[FIRST] [LAST]", "which levels are lost, or begin to be, while somebody only looks at them")]
    internal static void Run(string[] words)
    {
        var first = words.Length > 0 ? Number(words[0]) : 1;
        var last = words.Length > 1 ? Number(words[1]) : words.Length > 0 ? first : Levels;
        for (var level = first; level <= last; level++)
        {
            IReadOnlyCollection<string> news = [];
            var state = BoardRounds.Play($"{level}", 1, async () => news = await Onlooker.Look(SecondsToRead));
            if (state != ELevelState.LEVEL_PLAY || news.Count > 0)
                Console.WriteLine($"{level,5}  {state}  {string.Join(", ", news)}");
        }
        Console.WriteLine($"{last - first + 1} levels left alone for {SecondsToRead} s each");

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }
}
