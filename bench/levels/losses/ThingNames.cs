using System.Linq;
using System.Text.RegularExpressions;
using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Names of things in what the player is told, in English and without their articles: "ogre" in "An ogre can break a gate".
static class ThingNames
{
    /// What the hero comes for may have another name, and a hollow between the walls has none.
    static readonly string[] nameless = ["treasure", "pit"];

    static readonly List<string> all = [.. Regex.Matches(File.ReadAllText(Path.Combine(Benchmarks.Content, "text/losses/things.json")),
        "\"name_\\w+\": { \"en\": \"the ([^\"]+)\"").Select(name => name.Groups[1].Value).Except(nameless)];

    /// Also those that wait for their turn. A torn picture is no board, and has none.
    internal static HashSet<string> OnBoard() =>
    [
        .. (Runtime.Current.Scenes.FindFirst<LevelRoot>()?.SceneObject.GetComponentsInChildren<LossWords>(includeInactive: true) ?? [])
            .Select(words => words.ThingName?.Value?.Replace("the ", "", StringComparison.Ordinal) ?? ""),
    ];

    internal static IEnumerable<string> In(string text) => all.Where(name => Regex.IsMatch(text, $@"\b{name}s?\b", RegexOptions.IgnoreCase));
}
