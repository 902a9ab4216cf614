/*
 * Tries out steps of the start without the rest of it. Begin copies the named step out of the
 * template of the persistent scene and calls Init on the copy, so a step can be begun again within
 * one test. Press clicks a button by its text and runs a frame to let the click take effect.
 */
using System.Reflection;

namespace Lavafall.Game.Tests.Start;

/// Single steps of the start, on a page of their own.
public sealed class StepTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/lives", picture: PictureMode.Memory);

    public void Dispose() => game.Dispose();

    static void Begin(string step) => Runtime.Current.AsGame(() => Content.Template("scenes/persistent").Transform
        .Find("steps/" + step)!.SceneObject.Copy().GetComponent<Initialize>()!.Init());

    /// <summary>
    /// Needs an active button with exactly this text; without one the call fails on null.
    /// </summary>
    void Press(string text)
    {
        // The one before it may still be leaving
        Runtime.Current.Scenes.FindAll<Button>().FindLast(one =>
            one.SceneObject.GetComponentInChildren<Text>()?.Value == text)!.Click();
        game.Driver.RunFrame();
    }

    [Fact]
    public void The_notice_stays_until_it_is_accepted_and_never_leaves_the_game_paused()
    {
        // The field is private, so it is reached by its name as text; renaming it breaks this line
        // and not the build.
        typeof(HeartSettings).GetField("privacyUrl", BindingFlags.NonPublic | BindingFlags.Instance)!
            .SetValue(Content.Asset<HeartSettings>("HeartSettings"), "https://example.org/privacy");
        Begin("privacy");
        Assert.Equal(0, Time.Scale);
        Press("Privacy");
        Press("Privacy");
        Assert.Equal(0, Time.Scale);
        Press("Continue");
        Assert.Equal(1, Time.Scale);
        // Once accepted, the notice does not come again, so a second beginning must not stop the
        // time.
        Begin("privacy");
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void A_neighbour_takes_the_place_of_a_broken_first_level()
    {
        var asked = new List<int>();
        var index = Content.Asset<IntVariable>("current_level_index");
        index.Value = 5;
        Content.Asset<ScriptableEventLoadLevel>("load_level").OnRaised += wanted =>
        {
            asked.Add(wanted);
            return Task.FromResult(wanted == 5 ? null : Content.Template("level_001").GetComponent<LevelComponent>());
        };
        Begin("first level");
        game.Driver.Run(0.1f);
        // The broken level is tried twice before its neighbour 4 takes over. The saved index stays
        // 5 all the same, so the player loses no place.
        Assert.Equal([5, 5, 4], asked);
        Assert.Equal(5, index.Value);
        Assert.True(Content.Asset<BoolVariable>("load_level_completed").Value);
        game.Forgive("The level of index 5 can't be loaded; the player can only go home.");
    }
}
