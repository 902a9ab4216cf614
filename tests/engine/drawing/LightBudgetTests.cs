/*
 * Plays stretches of even frames on one running clock and looks at what LightBudget.Affords
 * answers to the last frame of each.
 */
namespace Lavafall.Engine.Tests.Drawing;

public sealed class LightBudgetTests
{
    [Fact]
    public void A_machine_that_is_too_slow_loses_the_light_for_a_while_and_one_that_hesitates_keeps_it()
    {
        var budget = new LightBudget();
        var now = 0.0;
        Assert.True(Play(seconds: 5, frame: 1 / 60f));
        Assert.True(Play(seconds: 0.3f, frame: 0.1f));
        Assert.True(Play(seconds: 5, frame: 1 / 60f));
        Assert.False(Play(seconds: 3, frame: 1 / 30f));
        // Good frames bring the light back late: 20 seconds are too few, and 35 with the next
        // stretch are enough.
        Assert.False(Play(seconds: 20, frame: 1 / 60f));
        Assert.True(Play(seconds: 15, frame: 1 / 60f));

        bool Play(float seconds, float frame)
        {
            var isLit = false;
            for (var end = now + seconds; now < end; now += frame) isLit = budget.Affords(frame, now);
            return isLit;
        }
    }
}
