/*
 * Opens levels 33, 39 and 51 during their lessons and holds a finger on a pin for two seconds, to
 * show that this press ends the lesson and leaves the pin alone.
 */
namespace Lavafall.Game.Tests.Common;

/// What explains something over a board.
public sealed class TapToContinueTests
{
    [Theory, InlineData(33, "waterPin"), InlineData(39, "platePin"), InlineData(51, "rightSlide")]
    public void The_tap_that_ends_a_lesson_pulls_no_pin_behind_it_however_long_it_lasts(int level, string pin)
    {
        using var game = new TestGame(level);
        var driver = game.Driver;
        if (driver.Game.Scenes.FindFirst<CutSceneController>() is { } story) driver.Game.AsGame(story.Skip);
        driver.RunUntil(() => driver.Game.Scenes.FindFirst<TapToContinue>() is { IsClickable: true }, "the lesson can be put away");
        var place = GameDriver.ScreenPlace(driver.Find(pin));
        driver.Game.InputQueue.Press(place);
        driver.Run(2);
        driver.Game.InputQueue.Release(place);
        driver.Run(0.5f);
        Assert.Null(driver.Game.Scenes.FindFirst<TapToContinue>());
        Assert.False(driver.Find(pin).GetComponent<Pin>()!.IsMove);
        // With the lesson gone, the same place must pull the pin; otherwise the check above would
        // also pass on a pin that can't move.
        driver.Tap(driver.Find(pin));
        Assert.True(driver.Find(pin).GetComponent<Pin>()!.IsMove);
    }
}
