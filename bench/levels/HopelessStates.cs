using System.Diagnostics;
using System.Globalization;
using System.Linq;

namespace Lavafall.Bench.Levels;

/// When a board is lost though something can still be pulled, and why: who or what is left, and what is gone that was needed. The level's
/// "DeadEnd" wants these as "lostCauses", so that nobody goes on in vain, or has to kill his king to learn that he has lost. The causes
/// that it has are on trial meanwhile: one by which it gives up somebody who then wins is wrong.
///     hopeless 24 48        as the templates of these levels want them; in doubt, a board has hope
static class HopelessStates
{
    const float Minutes = 4;

    [Command("hopeless", "LEVEL ...", "when nothing wins any more though pins are left, and why, for a level's DeadEnd")]
    internal static void Run(string[] words)
    {
        foreach (var board in words)
        {
            using var worker = OrderWorker.Start(board);
            var halls = worker.Play(new(1, 1, []))?.Halls ?? 0;
            worker.Dispose();
            var watch = Stopwatch.StartNew();
            var parts = Enumerable.Range(0, Math.Max(halls, 1)).Select(hall => new BoardStates(board, halls > 1 ? hall : null, TimeSpan.FromMinutes(Minutes))).ToList();
            var states = parts.ConvertAll(part => part.Explore());
            var hopeful = states.SelectMany(part => part).Where(state => state.HasHope).ToList();
            var causes = states.SelectMany(part => LostCauses.Find(part.FindAll(state => !state.HasHope).ConvertAll(state => state.Left), hopeful)).ToList();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"{board}: {parts.Sum(part => part.Rounds)} rounds, {parts.Sum(part => part.Wins.Count)} won, {watch.Elapsed.TotalSeconds:0} s{(parts.TrueForAll(part => part.IsComplete) ? "" : ", and not all seen")}"));
            foreach (var win in parts.SelectMany(part => part.Wins).Where(win => win.HasGivenUp))
                Console.WriteLine($"    GIVEN UP TOO EARLY by a cause that it has: {string.Join(", ", win.Moves)}");
            Console.WriteLine($"  \"DeadEnd\": {{ \"lostCauses\": [{string.Concat(causes.Select((cause, i) => $"{(i > 0 ? "," : "")}\n    {cause}"))}] }},");
        }
    }
}
