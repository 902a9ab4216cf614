/*
 * Plays the intro on a sample page and checks two results: the scene names sent through
 * change_scene, and the is_intro_completed variable. Open comes first in a test, because it
 * creates the game that Dispose ends and hooks up the list that the assertions read.
 */
namespace Lavafall.Game.Tests;

public sealed class IntroTests : IDisposable
{
    TestGame? game;
    readonly List<string> scenes = [];

    public void Dispose() => game!.Dispose();

    GameDriver Open(string page)
    {
        game = new(scene: "samples/" + page);
        Content.Asset<ScriptableEventString>("change_scene").OnRaised += scenes.Add;
        return game.Driver;
    }

    static bool IsCompleted => Content.Asset<BoolVariable>("is_intro_completed").Value;

    [Theory, InlineData("intro", 13.6f), InlineData("video", 2.9f)]
    public void It_leads_into_the_level_and_goes(string page, float length)
    {
        var driver = Open(page);
        // For 13.6 the two looks fall at 13.5 s and 13.8 s, so the change has to come within 0.3 s
        // around the stated length.
        driver.Run(length - 0.1f);
        Assert.Empty(scenes);
        driver.Run(0.3f);
        Assert.Equal(["gameplay"], scenes);
        Assert.True(IsCompleted);
        Assert.Null(driver.Game.Scenes.FindFirst<Intro>());
    }

    [Theory, InlineData(1), InlineData(13.2f)]
    public void Skipping_leads_there_once_also_shortly_before_the_end(float at)
    {
        var driver = Open("intro");
        driver.Run(at);
        driver.Tap(driver.Find("skip"));
        Assert.Null(driver.Game.Scenes.FindObject("skip"));
        driver.Run(1);
        Assert.Equal(["gameplay"], scenes);
        // With at = 1 this reaches 14 s, past the 13.6 s at which the unskipped intro would end,
        // so a second request would show.
        driver.Run(12);
        Assert.Single(scenes);
    }

    [Fact]
    public void Whoever_has_seen_it_sees_nothing_of_it()
    {
        var driver = Open("lives");
        Content.Asset<BoolVariable>("is_intro_completed").Value = true;
        Content.Make("screens/intro/intro");
        driver.RunFrame();
        Assert.Null(driver.Game.Scenes.FindFirst<Intro>());
        driver.Run(20);
        Assert.Empty(scenes);
    }
}
