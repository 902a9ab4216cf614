/*
 * Throws both tests of BoardChance 200,000 times for each chance and compares the rounded
 * percentages.
 */
namespace Lavafall.Game.Tests;

public sealed class BoardChanceTests
{
    [Theory, InlineData(0.3f, 30, 31), InlineData(0.5f, 50, 51), InlineData(0.29f, 29, 30)]
    public void Of_a_hundred_throws_as_many_pass_as_it_says(float chance, int passes, int passesOrMeets)
    {
        // So many throws leave a spread of about 0.1 percent, far too little to move a rounded
        // result.
        const int throws = 200_000;
        Assert.Equal((passes, passesOrMeets), (Percent(BoardChance.Passes), Percent(BoardChance.PassesOrMeets)));

        int Percent(Func<float, bool> test)
        {
            var passed = 0;
            for (var i = 0; i < throws; i++) if (test(chance)) passed++;
            return (int)MathF.Round(passed * 100f / throws);
        }
    }
}
