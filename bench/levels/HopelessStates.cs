using System.Diagnostics;
using System.Globalization;
using System.Linq;

namespace Lavafall.Bench.Levels;

/// When a board is lost though something can still be pulled: then nobody shall go on in vain, or have to kill his king to learn that he has
/// lost. What the level's dead end doesn't know yet goes into its file, as all that is left then. That is sure, where a rule might be wrong
/// about something that nobody has tried. The causes that it has are on trial meanwhile.
///     hopeless 24 48-50     these levels; in doubt, a board has hope
static class HopelessStates
{
    const float Minutes = 3;

    [Command("hopeless", "LEVEL|FIRST-LAST ...", "finds when nothing wins any more though pins are left, and writes it into the level's DeadEnd")]
    internal static void Run(string[] words)
    {
        foreach (var range in words.Select(word => word.Split('-')))
            for (var level = Number(range[0]); level <= Number(range[^1]); level++) Search(level);

        static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    }

    static void Search(int level)
    {
        var board = $"{level}";
        OrderResult? start;
        List<OrderResult> proofs;
        using (var worker = OrderWorker.Start(board))
        {
            start = worker.Play(new(1, 1, []));
            if (start is not { Next.Length: > 0, HasDeadEnd: true }) return;
            proofs = [.. new[] { ProofLine.Win, ProofLine.HurriedWin }
                .Select(line => worker.Play(new(1, BoardStates.Pause, [], Line: line))).OfType<OrderResult>().Where(end => end.IsWon)];
        }
        var watch = Stopwatch.StartNew();
        var parts = Enumerable.Range(0, Math.Max(start.Halls, 1))
            .Select(hall => new BoardStates(board, start.Halls > 1 ? hall : null, TimeSpan.FromMinutes(Minutes))).ToList();
        var causes = parts.SelectMany(part => part.Explore()).Except(proofs.SelectMany(proof => proof.Rested)).Order()
            .Select(left => $"{{ \"only\": [{left}] }}").ToList();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{board}: {parts.Sum(part => part.Rounds)} rounds, {parts.Sum(part => part.Wins.Count)} won, {watch.Elapsed.TotalSeconds:0} s{(parts.TrueForAll(part => part.IsComplete) ? "" : ", and not all seen")}"));
        foreach (var win in parts.SelectMany(part => part.Wins).Concat(proofs).Where(win => win.HasGivenUp))
            Console.WriteLine($"    GIVEN UP TOO EARLY by a cause that it has: {string.Join(", ", win.Moves)}");
        causes.ForEach(cause => Console.WriteLine($"    {cause}"));
        if (causes.Count > 0) DeadEndText.Add(level, causes);
    }
}
