using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// Plays 200 levels on paper, without ads, by the rules and figures of the game itself: where coins, stars, bombs and
/// shields come from and go, and when each room, village and album is complete. Prices and rewards are changed until
/// all players always have something to buy.
public static class Economy
{
    const int Levels = 200, Journeys = 30;

    static readonly Player[] players =
    [
        new("3 levels a day, and whatever calls with a badge", LevelsADay: 3, Collects: true),
        new("8 levels a day, the daily gift and the kingdom's chest", LevelsADay: 8),
        new("20 levels a day, and everything that is to be had", LevelsADay: 20, Collects: true, IsEager: true),
    ];

    [Command("economy", does: "plays 200 levels on paper: what comes in, what is spent, and when things are complete")]
    internal static void Run(string[] words)
    {
        foreach (var player in players) Report(player);
    }

    static void Report(Player player)
    {
        var ledger = new Ledger();
        var (complete, gaps) = (new SortedDictionary<string, List<int>>(), new List<int>());
        for (var seed = 1; seed <= Journeys; seed++)
        {
            var journey = Play(seed, player, ledger);
            gaps.Add(journey.LongestWait);
            foreach (var (what, level) in journey.Complete)
                if (complete.TryGetValue(what, out var levels)) levels.Add(level);
                else complete[what] = [level];
        }
        Console.WriteLine($"\n{player.Title}; {Journeys} players of {Levels} levels");
        ledger.Print(Journeys);
        Console.WriteLine("  complete at level          a tenth by median  the last tenth from");
        foreach (var (what, levels) in complete) Print(what, levels);
        Print("wins without something to buy", gaps);

        static void Print(string what, List<int> numbers)
        {
            numbers.Sort();
            var missing = numbers.Count < Journeys ? $"   only {numbers.Count} of {Journeys}" : "";
            Console.WriteLine($"  {what,-34} "
                + $"{numbers[numbers.Count / 10],6} {numbers[numbers.Count / 2],6} {numbers[numbers.Count * 9 / 10],6}{missing}");
        }
    }

    static EconomyJourney Play(int seed, Player player, Ledger ledger)
    {
        EconomyJourney journey = null!;
        RulesOfGame.Ask(seed, () =>
        {
            journey = new(player, ledger);
            journey.Play(Levels);
        });
        return journey;
    }
}

/// Who collects turns the wheel, opens suitcases and claims goals and missions. Who is eager comes three times a day, races,
/// climbs the tower and buys clothes, too.
sealed record Player(string Title, int LevelsADay, bool Collects = false, bool IsEager = false);

/// What a player's balances have gained and lost by each source and use.
sealed class Ledger
{
    readonly SortedDictionary<string, int[]> lines = [];

    static int[] Balances => [UserData.GetCurrentCoin(), UserData.GetCurrentStarExchange(), UserData.GetCurrentBomb(),
        UserData.GetCurrentShield()];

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
