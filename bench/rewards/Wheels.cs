/*
 * Draws from the wheels and suitcases of a new game many times over, and prints the stated
 * percentage of each prize beside the measured one. CountAll pairs each list of prizes with a
 * function that draws an index into it, and Count does the tallying for all of them.
 */
using Lavafall.Engine;
using Orvane;
using Orvane.SceneFlow;

namespace Lavafall.Bench;

/// How often each prize of the wheels and each tier of the suitcases really comes, beside what its list says.
public static class Wheels
{
    /// <summary>
    /// Enough for a prize of 1 percent to be measured to within about 0.03 points, as a standard
    /// deviation.
    /// </summary>
    const int Draws = 100_000;

    [Command("wheels", does: "how often each prize of the wheels and suitcases really comes")]
    internal static void Run(string[] words) => RulesOfGame.Ask(seed: 1, CountAll);

    static void CountAll()
    {
        foreach (var name in new[] { "wheel_odds", "super_wheel_odds" })
        {
            var wheel = Content.Asset<PickerWheelPieces>(name);
            Count(name, Array.ConvertAll(wheel.wheelPieces, piece => ($"{piece.Number} {piece.TypeResource}", piece.Chance)),
                wheel.GetRandomPieceIndex);
        }
        var suitcases = Content.Asset<LuckyWheelContainer>("lucky_wheel");
        Suitcases("suitcases, the first ten", 0);
        Suitcases("suitcases, later", 10);

        void Suitcases(string title, int rolls)
        {
            // Has to be saved before the percentage is read, which depends on the number of rolls
            // so far.
            Data.Save("WheelRollCount", rolls);
            var clothes = suitcases.PercentOfClothes;
            Count(title, [("clothes", clothes), ("other things", 100 - clothes)], () =>
            {
                // Set back before each draw, so that all are made at the same count.
                Data.Save("WheelRollCount", rolls);
                return suitcases.Roll().Won.Outfit == null ? 1 : 0;
            });
        }
    }

    /// <summary>
    /// What `draw` returns must be a valid index into `prizes`. 1,250 hits print as 1.25.
    /// </summary>
    static void Count(string title, (string Name, float Percent)[] prizes, Func<int> draw)
    {
        var counts = new int[prizes.Length];
        for (var i = 0; i < Draws; i++) counts[draw()]++;
        Console.WriteLine($"{title}: stated and measured, in percent");
        for (var i = 0; i < prizes.Length; i++)
            Console.WriteLine($"  {prizes[i].Name,-12} {prizes[i].Percent,5:0.0} {100f * counts[i] / Draws,6:0.00}");
    }
}
