using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Boards along a road have too many hopeless states for a list. Here each hall is played by itself, and what its hopeless states
/// have in common becomes a rule: something is left, and something else is gone that was needed.
/// The level's own rules are on trial meanwhile: one by which it gives up somebody who then wins, however long he thinks, is wrong.
static class LostCauses
{
    const float Minutes = 3, Slow = 7, Quick = 1;
    const int Hesitant = 3, MostLeft = 2, MostGone = 2;

    internal static int CountHalls(string board)
    {
        using var worker = OrderWorker.Start(board);
        return worker.Play(new(1, Quick, []))?.Halls ?? 0;
    }

    internal static void Tell(string board, int halls)
    {
        var states = Enumerable.Range(0, halls).Select(Play).ToList();
        var hopeful = states.SelectMany(hall => hall).Where(state => state.Value).Select(state => Things(state.Key)).ToList();
        var rules = new List<string>();
        foreach (var hall in states)
        {
            var open = hall.Where(state => !state.Value).Select(state => Things(state.Key)).ToList();
            rules.AddRange(FindRules(open, hopeful));
            foreach (var state in open) Console.WriteLine($"{board}: no rule for {string.Join(' ', state)}");
        }
        Console.WriteLine($"{board}: \"lostCauses\": [{string.Join(", ", rules)}]");

        static HashSet<string> Things(string state) => [.. state.Split(' ', StringSplitOptions.RemoveEmptyEntries)];

        Dictionary<string, bool> Play(int hall)
        {
            var watch = Stopwatch.StartNew();
            var tree = new OrderTree(board, TimeSpan.FromMinutes(Minutes));
            tree.Add(new(1, Slow, [], GoesOn: true) { Hall = hall }, Hesitant);
            for (var seed = 1; seed <= Hesitant; seed++) tree.Add(new(seed, Quick, [], GoesOn: true) { Hall = hall, Hesitates = true }, 1);
            tree.Play();
            var wins = tree.Ends.FindAll(end => end.State == ELevelState.LEVEL_WIN);
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{board}, hall {hall + 1}: {tree.Ends.Count} orders, {wins.Count} won, {watch.Elapsed.TotalSeconds:0} s"));
            foreach (var win in wins.Where(win => win.Result!.HasGivenUp))
                Console.WriteLine($"{board}, hall {hall + 1}: GIVEN UP TOO EARLY, seed {win.Task.Seed}, pause {win.Task.Pause}: {win}");
            return HopelessStates.Weigh(tree.Ends.FindAll(end => !end.Task.Hesitates));
        }
    }

    /// The simplest first, and of these the one that says most. What none covers is left over.
    static IEnumerable<string> FindRules(List<HashSet<string>> hopeless, List<HashSet<string>> hopeful)
    {
        var things = hopeless.Concat(hopeful).SelectMany(state => state).Distinct().Order().ToList();
        var rules = (from left in Choices(things, MostLeft) from gone in Choices(things, MostGone)
                     where left.Length > 0 && gone.Length > 0 && !hopeful.Exists(state => Fits(state, left, gone))
                     select (Left: left, Gone: gone)).ToList();
        while (hopeless.Count > 0 && rules.Count > 0)
        {
            rules.RemoveAll(rule => !hopeless.Exists(state => Fits(state, rule.Left, rule.Gone)));
            if (rules.Count == 0) break;
            var (left, gone) = rules.OrderBy(rule => rule.Left.Length + rule.Gone.Length)
                .ThenByDescending(rule => hopeless.Count(state => Fits(state, rule.Left, rule.Gone))).First();
            hopeless.RemoveAll(state => Fits(state, left, gone));
            yield return $"{{ \"left\": {Written(left)}, \"gone\": {Written(gone)} }}";
        }

        static bool Fits(HashSet<string> state, string[] left, string[] gone) => left.All(state.Contains) && !gone.Any(state.Contains);

        static string Written(string[] names) =>
            names.Length == 1 ? $"\"{names[0]}\"" : $"[{string.Join(", ", names.Select(name => $"\"{name}\""))}]";
    }

    static List<string[]> Choices(List<string> things, int most) => most == 0 ? [[]]
        : [.. Choices(things, most - 1).SelectMany(some => things.Where(thing => some.Length == 0 || string.CompareOrdinal(thing, some[^1]) > 0)
            .Select(thing => some.Append(thing).ToArray()).Append(some)).DistinctBy(some => string.Join(' ', some))];
}
