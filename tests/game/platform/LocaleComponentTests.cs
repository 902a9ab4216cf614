/*
 * Checks that texts change with the language and fill their numbered places. The first test taps
 * the language buttons of a sample scene, the second builds an object of its own below that
 * scene's screen. Both read the result from the Text beside the locale component.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Game.Tests;

/// Things on the screen that speak the player's language.
public sealed class LocaleComponentTests : IDisposable
{
    readonly TestGame game = new(scene: "samples/language_and_sound");

    public LocaleComponentTests() => game.Driver.RunFrame();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Texts_follow_the_language_and_catch_up_when_they_are_shown_again()
    {
        var level = game.Driver.Find("level");
        var changes = 0;
        level.GetComponent<LocaleTextComponent>()!.LocaleChangedEvent += (_, _) => changes++;
        game.Driver.Tap(game.Driver.Find("vietnamese"));
        Assert.Equal("Màn 3", Read(level));
        Assert.Equal(1, changes);

        level.SetActive(false);
        game.Driver.Tap(game.Driver.Find("french"));
        // A hidden text misses the change and keeps its Vietnamese words until it is active again.
        Assert.Equal("Màn 3", Read(level));
        level.SetActive(true);
        Assert.Equal("Niveau 3", Read(level));

        // Null takes the arguments away, and the place shows as it is written.
        level.GetComponent<LocaleTextComponent>()!.UpdateArgs(null);
        Assert.Equal("Niveau {0}", Read(level));
    }

    [Fact]
    public void Texts_are_joined_with_their_places_numbered_through() => game.Driver.Game.AsGame(() =>
    {
        var shown = new SceneObject("both", game.Driver.Find("screen").Transform);
        shown.AddComponent<Text>();
        var both = shown.AddComponent<LocaleTextCompositeComponent>();
        both.UpdateVariables(Content.Asset<LocaleText>("text_level_n"), Content.Asset<LocaleText>("text_day_n"));
        both.UpdateArgs("5");
        // Each text has a {0} of its own, so the second is renumbered to {1}. One argument is too
        // few for two places, and none is filled.
        Assert.Equal("Level {0}, Day {1}", Read(shown));
        both.UpdateArgs("5", "7");
        Assert.Equal("Level 5, Day 7", Read(shown));
    });

    static string Read(SceneObject shown) => shown.GetComponent<Text>()!.Value;
}
