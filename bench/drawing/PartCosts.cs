using System.Globalization;
using System.Linq;
using Lavafall.Engine;

namespace Lavafall.Bench.Drawing;

/// What each thing in a level costs to draw: `parts 43` leaves out one after the other, in a picture that stands still,
/// and tells how much processor time a frame saves. What the rules and the physics of a frame take stands beside it.
/// `parts 85 playing` lets the level go on: for what is dear because it moves.
static class PartCosts
{
    const int FramesToSettle = 120, Rounds = 3, Frames = 6;

    /// What lies still behind the board is drawn anew after a change, and joined with the rest somewhat later.
    const int FramesAfterChange = 2, FramesAfterChangeBehind = 34;

    [Command("parts", "LEVEL [playing]", "what each thing in a level costs to draw")]
    internal static void Run(string[] words)
    {
        var step = words.Length > 1 ? Clock.FixedStep : 0;
        using var game = FrameBenchmarks.StartLevel(int.Parse(words[0], CultureInfo.InvariantCulture));
        for (var i = 0; i < FramesToSettle; i++) FrameBenchmarks.Frame(game);
        var playing = FrameBenchmarks.Median([.. Enumerable.Range(0, Rounds).Select(_ => Measure(game, Clock.FixedStep, FramesAfterChange))]);

        var parts = game.Scenes.FindAll<Component>().Where(static part => part is { Enabled: true } and (Renderer or Graphic))
            .GroupBy(PathOf).Select(static group => (Path: group.Key, Members: group.ToArray(), Savings: new List<double>()))
            .ToArray();
        var whole = new List<double>();
        for (var round = 0; round < Rounds; round++)
            foreach (var (_, members, savings) in parts)
            {
                var isBehind = members.Any(static part => part is Renderer { SortingOrder: < 0 });
                var settle = isBehind ? FramesAfterChangeBehind : FramesAfterChange;
                var with = Measure(game, step, settle);
                Show(members, false);
                savings.Add(with - Measure(game, step, settle));
                Show(members, true);
                whole.Add(with);
            }
        Console.WriteLine($"{FrameBenchmarks.Median(whole),8:0.00} ms a picture, {playing:0.00} ms with the rules and the physics. Without");
        foreach (var (path, members, savings) in parts.OrderByDescending(static part => FrameBenchmarks.Median(part.Savings)))
            Console.WriteLine($"{FrameBenchmarks.Median(savings),8:0.00} ms  {path} ({members.Length})");
    }

    static void Show(Component[] members, bool isShown)
    {
        foreach (var member in members) member.Enabled = isShown;
    }

    /// The scene and the first three names below it.
    static string PathOf(Component part)
    {
        var names = new List<string>();
        for (var node = part.Transform; node != null; node = node.Parent) names.Insert(0, node.Name);
        return string.Join('/', names.Take(4));
    }

    static double Measure(Runtime game, float seconds, int settle)
    {
        for (var i = 0; i < settle; i++) Frame();
        var least = double.MaxValue;
        for (var i = 0; i < Frames; i++) least = Math.Min(least, Frame());
        return least;

        double Frame()
        {
            var start = Environment.CpuUsage.TotalTime;
            game.Frame(seconds);
            game.Picture.Display!.WaitForDevice();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
        }
    }
}
