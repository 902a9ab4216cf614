/*
 * Drives the developer test scene in a fresh TestGame per test. The constructor runs it for 0.1
 * seconds before a test looks anything up, and Dispose ends it. The tests then tap or start a
 * routine, let frames pass and compare positions.
 */
using Lavafall.Trials;

namespace Lavafall.Game.Tests.Developer;

public sealed class TrialTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/developer_tests");

    public TrialTests() => game.Driver.Run(0.1f);
    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(4, 4, -3, 2, -1, 0)]
    [InlineData(3, 3, 2, -1, 0)]
    public void A_shaken_thing_swings_less_each_time_and_comes_home(int steps, params int[] swings)
    {
        var sign = (UIRect)game.Driver.Find("sign").Transform;
        // A swing is counted in tenths of the sign's width, so -3 means 0.3 widths left of home.
        var (home, unit) = (sign.LocalPosition.X, sign.Size.X * 0.1f);
        var seen = new List<int>();
        game.Driver.Game.AsGame(() => game.Driver.Find<TestLearning>()
            .StartRoutine(AnimationUtil.Vibrate(sign, steps, 0.1f, 0.1f, [])));
        for (var frame = 0; frame < 120 && seen.Count < swings.Length; frame++)
        {
            game.Driver.RunFrame();
            // Only the next expected swing is compared, so the order counts: 4 steps must show -3,
            // then 2, -1 and 0.
            if (MathF.Abs((sign.LocalPosition.X - home) / unit - swings[seen.Count]) < 0.001f) seen.Add(swings[seen.Count]);
        }
        Assert.Equal(swings, seen);
        Assert.Equal(home, sign.LocalPosition.X, 0.001f);
    }

    [Fact]
    public void Pressed_while_it_still_rises_the_damage_stays_in_its_place()
    {
        var damage = game.Driver.Find("air").Transform.Find("damage")!;
        var home = damage.LocalPosition;
        for (var i = 0; i < 5; i++) game.Tap("show_damage", 0.7f);
        Assert.NotEqual(home, damage.LocalPosition);
        game.Driver.Run(2);
        Assert.Equal((home, false), (damage.LocalPosition, damage.SceneObject.ActiveSelf));
    }

    [Fact]
    public void Only_the_bullet_that_is_called_flies()
    {
        game.Tap("shoot", 0.5f);
        game.Tap("shoot", 0.1f);
        var bullets = game.Driver.Game.Scenes.FindAll<Trials.Bullet>();
        Assert.Equal(2, bullets.Count);
        // The first bullet has flown about 0.6 seconds and the second 0.1.
        Assert.True(bullets[0].Transform.Position.X > bullets[1].Transform.Position.X + 1);
        game.Tap("sound");
    }
}
