using Lavafall.Engine;
using Orvane.SceneFlow;

namespace Lavafall.Game.Tests.Scenarios;

/// Things that give way to quick taps, clicked at a steady pace from the moment in which the player can reach them.
public sealed class TapGameTests
{
    [Theory, InlineData(23, 3), InlineData(59, 4), InlineData(91, 5)]
    public void A_steady_hand_wins_half_its_pace_never_does_and_who_does_nothing_has_lost(int level, float clicksPerSecond)
    {
        Assert.InRange(Click(clicksPerSecond, atMost: 10).SecondsToFill, 4, 8);
        Assert.Equal(float.PositiveInfinity, Click(clicksPerSecond / 2, atMost: 90).SecondsToFill);
        Assert.Equal(ELevelState.LEVEL_LOSE, Click(0, atMost: 8).End);

        (float SecondsToFill, ELevelState End) Click(float perSecond, float atMost)
        {
            using var game = new TestGame(level);
            var driver = game.Driver;
            var thing = driver.Find<TapProgressObject>().SceneObject;
            var bar = thing.Transform.Parent!.Find("bar/frame/fill")!.SceneObject.GetComponent<Image>()!;
            var root = driver.Find<LevelRoot>();
            driver.RunUntil(() => !Pointer.IsInterfaceAt(GameDriver.ScreenPlace(thing)), "the curtain is open");
            var (start, clicks) = (Time.Now, 0);
            while (Time.Now - start is var passed && passed < atMost && root.State == ELevelState.LEVEL_PLAY)
            {
                if (clicks <= passed * perSecond && perSecond > 0)
                {
                    driver.Tap(thing);
                    clicks++;
                    if (bar.FillAmount >= 1) return (passed, root.State);
                }
                else driver.RunFrame();
            }
            return (float.PositiveInfinity, root.State);
        }
    }
}
