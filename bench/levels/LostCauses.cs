using System.Linq;

namespace Lavafall.Bench.Levels;

/// Rules for a level's dead end: what all hopeless states have, or lack, that no hopeful one does.
static class LostCauses
{
    const int MostLeft = 2, MostGone = 2;

    /// The simplest first, and of these the one that says most. What none covers stands by itself, as all that is left; a dead end waits
    /// until the board rests before it believes that.
    internal static IEnumerable<string> Find(List<HashSet<string>> hopeless, List<BoardState> hopeful)
    {
        var things = hopeless.Concat(hopeful.Select(state => state.Left)).SelectMany(state => state).Distinct().Order().ToList();
        var rules = (from left in Choices(things, MostLeft) from gone in Choices(things, MostGone)
                     where left.Length > 0 && gone.Length > 0 && hopeless.Exists(state => Fits(state, left, gone)) && !hopeful.Exists(state => Fits(state.Left, left, gone))
                     select (Left: left, Gone: gone)).ToList();
        while (hopeless.Count > 0 && rules.Count > 0)
        {
            var (left, gone) = rules.OrderBy(rule => rule.Left.Length + rule.Gone.Length)
                .ThenByDescending(rule => hopeless.Count(state => Fits(state, rule.Left, rule.Gone))).First();
            hopeless.RemoveAll(state => Fits(state, left, gone));
            rules.RemoveAll(rule => !hopeless.Exists(state => Fits(state, rule.Left, rule.Gone)));
            yield return $"{{ \"left\": {Written(left)}, \"gone\": {Written(gone)} }}";
        }
        // There it sees no things.
        var withHope = hopeful.Where(state => state.IsAtRest).Select(state => Lively(state.Left)).ToHashSet();
        foreach (var state in hopeless.Select(Lively).Distinct())
            if (state != "" && !withHope.Contains(state)) yield return $"{{ \"only\": [{state}] }}";

        static bool Fits(HashSet<string> state, string[] left, string[] gone) => left.All(state.Contains) && !gone.Any(state.Contains);
        static string Written(string[] names) => names.Length == 1 ? Quoted(names) : $"[{Quoted(names)}]";
        static string Quoted(IEnumerable<string> names) => string.Join(", ", names.Select(name => $"\"{name.TrimStart(BoardThings.ThingMark)}\""));
        static string Lively(HashSet<string> state) => Quoted(state.Where(name => name[0] != BoardThings.ThingMark).Order());
    }

    static List<string[]> Choices(List<string> things, int most) => most == 0 ? [[]]
        : [.. Choices(things, most - 1).SelectMany(some => things.Where(thing => some.Length == 0 || string.CompareOrdinal(thing, some[^1]) > 0)
            .Select(thing => some.Append(thing).ToArray()).Append(some)).DistinctBy(some => string.Join(' ', some))];
}
