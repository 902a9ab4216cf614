using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// Plays 200 levels on paper, by the rules and figures of the game itself: what a player earns in levels and
/// elsewhere, what he wants next on each day, and how near he is. Prices and rewards are changed until half of all coins
/// come from levels, and until there is always something that he can nearly afford.
public static class Economy
{
    const int Levels = 200, Journeys = 30;

    static readonly Player[] players =
    [
        new("Ten minutes a day: two at home, eight in levels", TriesInVisit: 8),
        new("Five minutes a day: two at home, three in levels", TriesInVisit: 3),
        new("Half an hour a day, in three visits", TriesInVisit: 8, VisitsADay: 3),
        new("Five minutes a day, and the films for the gift and the rooms", TriesInVisit: 3, WatchesFilms: true),
    ];

    [Command("economy", does: "plays 200 levels on paper: what comes in, what is wanted next, and when things are complete")]
    internal static void Run(string[] words)
    {
        foreach (var player in players) Report(player);
    }

    static void Report(Player player)
    {
        var (ledger, days) = (new Ledger(), new EconomyDays());
        var complete = new SortedDictionary<string, List<int>>();
        for (var seed = 1; seed <= Journeys; seed++)
            foreach (var (what, level) in Play(seed, player, ledger, days))
                if (complete.TryGetValue(what, out var levels)) levels.Add(level);
                else complete[what] = [level];
        Console.WriteLine($"\n{player.Title}; {Journeys} players of {Levels} levels");
        days.Print();
        ledger.Print(Journeys);
        Console.WriteLine("  complete at level          a tenth by median  the last tenth from");
        foreach (var (what, levels) in complete)
        {
            levels.Sort();
            var missing = levels.Count < Journeys ? $"   only {levels.Count} of {Journeys}" : "";
            Console.WriteLine($"  {what,-34} "
                + $"{levels[levels.Count / 10],6} {levels[levels.Count / 2],6} {levels[levels.Count * 9 / 10],6}{missing}");
        }
    }

    static Dictionary<string, int> Play(int seed, Player player, Ledger ledger, EconomyDays days)
    {
        Dictionary<string, int> complete = [];
        RulesOfGame.Ask(seed, () => complete = new EconomyJourney(player, ledger, days).Play(Levels));
        return complete;
    }
}

/// A try at a level takes him a minute, with all that is around it.
sealed record Player(string Title, int TriesInVisit, int VisitsADay = 1, bool WatchesFilms = false);

/// What a player's balances have gained and lost by each source and use.
sealed class Ledger
{
    readonly SortedDictionary<string, int[]> lines = [];

    /// The coins of the present player.
    internal int FromLevels { get; private set; }
    internal int Elsewhere { get; private set; }

    static int[] Balances => [UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange(), UserData.GetCurrentBomb(),
        UserData.GetCurrentShield()];

    /// Does it, and notes what it has earned.
    internal void Earn(string what, Action does)
    {
        var before = UserData.GetCurrentCoin();
        Note(what, does);
        var earned = UserData.GetCurrentCoin() - before;
        if (what == "levels") FromLevels += earned;
        else Elsewhere += earned;
    }

    /// Does it, and notes what it has changed.
    internal void Note(string what, Action does)
    {
        var before = Balances;
        does();
        var after = Balances;
        if (!lines.TryGetValue(what, out var line)) lines[what] = line = new int[before.Length];
        for (var i = 0; i < line.Length; i++) line[i] += after[i] - before[i];
    }

    internal void Print(int players)
    {
        Console.WriteLine("  for each of them                    coins  stars  bombs shields");
        var sum = new int[4];
        foreach (var (what, line) in lines)
        {
            PrintLine(what, line);
            for (var i = 0; i < sum.Length; i++) sum[i] += line[i];
        }
        PrintLine("left", sum);

        void PrintLine(string what, int[] line) => Console.WriteLine(
            $"  {what,-34} {line[0] / players,6} {Each(line[1])} {Each(line[2])} {Each(line[3])}");
        string Each(int all) => $"{(float)all / players,6:0.0}";
    }
}
