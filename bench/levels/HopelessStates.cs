using System.Linq;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Pins, ropes and enemies that are left when the hero dies of whatever the player does next. The level's "DeadEnd" knows
/// them as "hopeless", so that nobody has to kill his king to learn that he has lost.
static class HopelessStates
{
    internal static List<string> Find(List<OrderEnd> ends)
    {
        var seen = new Dictionary<string, (string[] Choices, HashSet<string> Deadly, bool HasHope)>();
        foreach (var result in ends.Select(end => end.Result).OfType<OrderResult>())
            for (var i = 0; i < result.Moves.Length; i++)
            {
                var left = string.Join(", ", result.Choices[i].Order().Concat(result.Enemies[i].Order()).Select(name => $"\"{name}\""));
                var state = seen.GetValueOrDefault(left, (result.Choices[i], [], false));
                if (i == result.Moves.Length - 1 && result.HasHeroDied) state.Deadly.Add(result.Moves[i]);
                else state.HasHope = true;
                seen[left] = state;
            }
        return [.. seen.Where(one => !one.Value.HasHope && one.Value.Choices.All(one.Value.Deadly.Contains))
            .Select(one => $"[{one.Key}]").Order()];
    }
}
