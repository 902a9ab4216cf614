using System.Diagnostics;
using System.Globalization;
using System.Linq;
using Lavafall.Engine;
using Orvane.LevelSystem;
using Orvane.SceneFlow;

namespace Lavafall.Bench.Levels;

/// Plays the pins of each board in all their orders, and lists the rounds that end in neither a win nor a loss: a
/// player would look at them for ever. `orders` plays the boards from 2 on, `orders 8` the eighth, `orders 8 20` that
/// one with 20 seeds, and `orders 8 20 2` with 2 seconds between two pulls.
public static class PinOrders
{
    const string Name = "orders", Child = "orders/child";
    const int FirstBoard = 2, LastBoard = 19, UsualSeeds = 2;
    const string UsualPause = "4.5";

    internal static bool Answers(string[] words)
    {
        if (words is [Child, var level, var seed, var pause])
            Play(Number(level), Number(seed), float.Parse(pause, CultureInfo.InvariantCulture));
        else if (words is [Name, ..])
            PlayAll(words.Length > 1 ? Number(words[1]) : null, words.Length > 2 ? Number(words[2]) : UsualSeeds,
                words.Length > 3 ? words[3] : UsualPause);
        else return false;
        return true;
    }

    static void PlayAll(int? only, int seeds, string pause)
    {
        var (first, count) = (only ?? FirstBoard, only == null ? LastBoard - FirstBoard + 1 : 1);
        var results = new string[count * seeds];
        Parallel.For(0, results.Length, new() { MaxDegreeOfParallelism = Environment.ProcessorCount / 2 }, i =>
        {
            string[] words = [Child, $"{first + i / seeds}", $"{1 + i % seeds}", pause];
            var start = new ProcessStartInfo(Environment.ProcessPath!, words) { RedirectStandardOutput = true };
            using var child = Process.Start(start)!;
            results[i] = child.StandardOutput.ReadToEnd();
            child.WaitForExit();
            if (child.ExitCode != 0) results[i] += "  failed\n";
        });
        Console.WriteLine("level seed   won  lost  open");
        foreach (var result in results) Console.Write(result);
    }

    /// Orders that begin as one that has ended already would end as that did.
    static void Play(int level, int seed, float pause)
    {
        int won = 0, lost = 0;
        var open = new List<string>();
        int[] order = [];
        var pulled = 0;
        do
        {
            (var state, pulled, var names) = Play(level, seed, pause, ref order);
            if (state == ELevelState.LEVEL_WIN) won++;
            else if (state == ELevelState.LEVEL_LOSE) lost++;
            else open.Add(string.Join(", ", names));
        }
        while (Advance(order, pulled));
        Console.WriteLine($"{level,5} {seed,4} {won,5} {lost,5} {open.Count,5}");
        foreach (var one in open) Console.WriteLine($"           open: {one}");
    }

    static (ELevelState State, int Pulled, string[] Names) Play(int level, int seed, float pause,
        ref int[] order)
    {
        var folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
        try
        {
            using var driver = new GameDriver(GameStart.Start(new RuntimeOptions
            {
                ContentFolder = Benchmarks.Content, DataFolder = folder, Seed = seed * 7919,
            }, level));
            driver.RunUntil(() => GameStart.Ready.IsCompleted, "the level is loaded");
            var pins = driver.Game.Scenes.FindAll<Pin>();
            if (order.Length == 0) order = [.. Enumerable.Range(0, pins.Count)];
            var chosen = Array.ConvertAll(order, index => pins[index]);
            var names = Array.ConvertAll(chosen, pin => pin.Name);
            var pulled = 0;
            var state = ProofRound.Play(driver,
                () => ProofPlayer.PlayInOrder(chosen, pause, count => pulled = count));
            return (state, pulled, names);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// The next order that doesn't begin with the same pins, as many as have been pulled.
    static bool Advance(int[] order, int pulled)
    {
        Array.Sort(order, pulled, order.Length - pulled);
        Array.Reverse(order, pulled, order.Length - pulled);
        var last = order.Length - 2;
        while (last >= 0 && order[last] > order[last + 1]) last--;
        if (last < 0) return false;
        var next = Array.FindLastIndex(order, one => one > order[last]);
        (order[last], order[next]) = (order[next], order[last]);
        Array.Reverse(order, last + 1, order.Length - last - 1);
        return true;
    }

    static int Number(string word) => int.Parse(word, CultureInfo.InvariantCulture);
}
