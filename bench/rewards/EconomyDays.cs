using System.Linq;
using Orvane;

namespace Lavafall.Bench;

/// What players of one kind have earned on each day, and what they wanted when they left.
sealed class EconomyDays
{
    const int Shown = 20;

    readonly List<List<EconomyDay>> days = [];

    internal void Add(int number, EconomyDay day)
    {
        while (days.Count <= number) days.Add([]);
        days[number].Add(day);
    }

    /// What is wanted is that of the player in the middle: half of them are nearer to their wish.
    internal void Print()
    {
        Console.WriteLine("  day  level  from levels  elsewhere  levels'  wants next                   price  he has  in wins");
        foreach (var (number, day) in days.Take(Shown).Index())
        {
            var (levels, elsewhere) = (day.Average(one => one.FromLevels), day.Average(one => one.Elsewhere));
            var middle = day.OrderBy(one => one.Wins).ElementAt(day.Count / 2);
            Console.WriteLine($"  {number + 1,3} {day.Max(one => one.Level),6} {levels,12:0} {elsewhere,10:0} "
                + $"{levels / (levels + elsewhere),8:0 %}  {middle.Wished}");
        }
        var shown = days.Take(Shown).SelectMany(day => day).ToList();
        var all = shown.Sum(one => (float)one.FromLevels + one.Elsewhere);
        Console.WriteLine($"  from levels {shown.Sum(one => one.FromLevels) / all:0 %}; a wish within a day's levels "
            + $"on {Share(one => one.Wins <= one.LevelsWon):0 %} of all days, none at all on {Share(one => one.Wish == null):0 %}");

        float Share(Func<EconomyDay, bool> which) => shown.Count(which) / (float)shown.Count;
    }
}

/// `Level` is the one that he left at. `Wish` is what he can't pay yet.
sealed record EconomyDay(int Level, int LevelsWon, int FromLevels, int Elsewhere, Wish? Wish, int Purse)
{
    /// So many more bring it, if each pays as much as those of the day did.
    internal float Wins => Wish == null ? float.PositiveInfinity
        : MathF.Ceiling((Wish.Price - Purse) / ((float)FromLevels / LevelsWon));

    internal string Wished => Wish == null ? "nothing"
        : $"{Wish.Name,-27} {Wish.Price,5} {(float)Purse / Wish.Price,7:0 %} {Wins,8}";
}
