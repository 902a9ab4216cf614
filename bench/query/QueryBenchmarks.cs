using System.Diagnostics;
using Orvane.Query;

namespace Lavafall.Bench.Query;

/// The sequence operators beside hand-written loops that do the same work inline, on 10,000 elements.
/// The two run by turns, so that a busy machine slows both.
public static class QueryBenchmarks
{
    record Coin(int Value);

    const int Elements = 10_000;
    const int Rounds = 5_000;

    static readonly int[] numbers = new int[Elements];
    static readonly Coin[] coins = new Coin[Elements];

    [Benchmark("query")]
    public static void Operators()
    {
        var random = new Random(1);
        for (var i = 0; i < Elements; i++)
        {
            numbers[i] = random.Next(1000);
            coins[i] = new Coin(numbers[i]);
        }
        Compare("filter numbers", () => numbers.Filter(x => x < 500), FilterNumbers);
        Compare("filter objects", () => coins.Filter(x => x.Value < 500), FilterCoins);
        Compare("map numbers", () => numbers.Map(x => x * 3), MapNumbers);
        Compare("map objects", () => coins.Map(x => x.Value), MapCoins);
        Compare("sum numbers", () => numbers.Sum(), () => SumNumbers());
        Compare("sum objects", () => coins.Sum(x => x.Value), () => SumCoins());
        Compare("order numbers", () => numbers.OrderBy(x => -x), OrderNumbers);
        Compare("order objects", () => coins.OrderBy(x => x.Value), OrderCoins);
    }

    static int[] FilterNumbers()
    {
        var kept = new int[numbers.Length];
        var count = 0;
        foreach (var number in numbers)
            if (number < 500) kept[count++] = number;
        return kept[..count];
    }

    static Coin[] FilterCoins()
    {
        var kept = new Coin[coins.Length];
        var count = 0;
        foreach (var coin in coins)
            if (coin.Value < 500) kept[count++] = coin;
        return kept[..count];
    }

    static int[] MapNumbers()
    {
        var values = new int[numbers.Length];
        for (var i = 0; i < values.Length; i++) values[i] = numbers[i] * 3;
        return values;
    }

    static int[] MapCoins()
    {
        var values = new int[coins.Length];
        for (var i = 0; i < values.Length; i++) values[i] = coins[i].Value;
        return values;
    }

    static int SumNumbers()
    {
        var sum = 0;
        foreach (var number in numbers) sum = checked(sum + number);
        return sum;
    }

    static int SumCoins()
    {
        var sum = 0;
        foreach (var coin in coins) sum = checked(sum + coin.Value);
        return sum;
    }

    static int[] OrderNumbers()
    {
        var keys = new int[numbers.Length];
        for (var i = 0; i < keys.Length; i++) keys[i] = -numbers[i];
        var sorted = numbers[..];
        Array.Sort(keys, sorted);
        return sorted;
    }

    static Coin[] OrderCoins()
    {
        var sorted = coins[..];
        Array.Sort(MapCoins(), sorted);
        return sorted;
    }

    static void Compare(string name, Func<object> ours, Func<object> loop)
    {
        var (oursTimes, loopTimes) = (new double[Rounds], new double[Rounds]);
        // The run-time compiler takes its last step only after some tenths of a second.
        for (var warmUp = 0.0; warmUp < 1000;) warmUp += Time(loop) + Time(ours);
        for (var i = 0; i < Rounds; i++)
        {
            loopTimes[i] = Time(loop);
            oursTimes[i] = Time(ours);
        }
        Benchmarks.Report($"query {name}", oursTimes, Allocated(ours));
        Benchmarks.Report($"query {name}, loop", loopTimes, Allocated(loop));
        Console.WriteLine($"{"",-44}{oursTimes[Rounds / 2] / loopTimes[Rounds / 2],9:0.00} times");
    }

    static double Time(Func<object> action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static long Allocated(Func<object> action)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
