using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Pins, ropes and enemies that are left when no order wins any more, whatever has come before, and however quickly or slowly
/// somebody pulls. The level's "DeadEnd" knows them as "lostCauses", so that nobody goes on in vain, or has to kill his king to
/// learn that he has lost.
///     hopeless 24 48        as the templates of these levels want them; in doubt, a state has hope
static class HopelessStates
{
    const float Minutes = 2;
    static readonly float[] pauses = [2.5f, 4.5f, 7];

    [Command("hopeless", "LEVEL ...", "what is left on a board when nothing wins any more, for its DeadEnd")]
    internal static void Run(string[] words)
    {
        foreach (var board in words)
        {
            var watch = Stopwatch.StartNew();
            if (LostCauses.CountHalls(board) is > 1 and var halls)
            {
                LostCauses.Tell(board, halls);
                continue;
            }
            var tree = new OrderTree(board, TimeSpan.FromMinutes(Minutes));
            foreach (var pause in pauses) tree.Add(new(1, pause, [], GoesOn: true), 1);
            tree.Play();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{board}: \"DeadEnd\": {{ \"lostCauses\": [{string.Join(", ", Find(tree.Ends))}] }}  {tree.Ends.Count} orders, {watch.Elapsed.TotalSeconds:0} s"));
        }
    }

    internal static List<string> Find(List<OrderEnd> ends) => [.. Weigh(ends).Where(state => !state.Value)
        .Select(state => $"{{ \"only\": [{string.Join(", ", state.Key.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $"\"{name}\""))}] }}").Order()];

    /// What was left at some time, with spaces between, and whether it has hope.
    internal static Dictionary<string, bool> Weigh(List<OrderEnd> ends)
    {
        var rounds = ends.FindAll(end => end.Result != null);
        var played = rounds.SelectMany(end => end.Moves.Select((move, i) => Way(end, i, move))).ToHashSet();
        var hopeful = new Dictionary<string, bool>();
        foreach (var end in rounds)
        {
            var hasHope = end.State == ELevelState.LEVEL_WIN;
            for (var i = hasHope ? end.Moves.Length : end.Moves.Length - 1; i >= 0; i--)
            {
                // Otherwise the time was up.
                hasHope |= i < end.Moves.Length && !end.Result!.Choices[i].All(choice => played.Contains(Way(end, i, choice)));
                var left = string.Join(' ', end.Result!.Left[i]);
                hopeful[left] = hasHope || hopeful.GetValueOrDefault(left);
            }
        }
        return hopeful;

        static string Way(OrderEnd end, int moves, string next) =>
            $"{end.Task.Seed} {end.Task.Pause}: {string.Join(", ", end.Moves[..moves].Append(next))}";
    }
}
