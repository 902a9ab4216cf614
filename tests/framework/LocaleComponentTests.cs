/*
 * Checks that components showing translated text write the right string into the `Text` beside
 * them. Each test hangs one such component on `shown`, gives it texts and arguments, and reads the
 * outcome through `Shown`. The running game behind `game` has to exist first, since content and
 * language come from it.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

/// Things on the screen that speak the player's language.
public sealed class LocaleComponentTests : IDisposable
{
    readonly TestGame game = TestGame.OnGameContent();
    readonly SceneObject shown = new("shown");

    public LocaleComponentTests() => shown.AddComponent<Text>();

    public void Dispose() => game.EndCleanly();

    [Fact]
    public void A_text_follows_the_language_and_catches_up_when_it_is_shown_again()
    {
        var level = shown.AddComponent<LocaleTextComponent>();
        level.Variable = Content.Asset<LocaleText>("text_level_n");
        level.UpdateArgs("3");
        var changes = 0;
        level.LocaleChangedEvent += (_, _) => changes++;
        Locale.CurrentLanguage = Language.Vietnamese;
        Assert.Equal("Màn 3", Shown);
        Assert.Equal(1, changes);

        shown.SetActive(false);
        Locale.CurrentLanguage = Language.French;
        // A hidden object keeps its old words; the missed change to French is made good by
        // `SetActive(true)`.
        Assert.Equal("Màn 3", Shown);
        shown.SetActive(true);
        Assert.Equal("Niveau 3", Shown);

        level.UpdateArgs(null);
        Assert.Equal("Niveau {0}", Shown);
    }

    [Fact]
    public void Texts_are_joined_with_their_places_numbered_through()
    {
        var both = shown.AddComponent<LocaleTextCompositeComponent>();
        both.UpdateVariables(Content.Asset<LocaleText>("text_level_n"), Content.Asset<LocaleText>("text_day_n"));
        both.UpdateArgs("5");
        // The second text's own {0} has become {1}. One argument for two places fills neither.
        Assert.Equal("Level {0}, Day {1}", Shown);
        both.UpdateArgs("5", "7");
        Assert.Equal("Level 5, Day 7", Shown);
    }

    string Shown => shown.GetComponent<Text>()!.Value;
}
