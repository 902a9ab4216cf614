/*
 * Checks how texts and sounds follow the chosen language, and how an Audio cue picks its clips.
 * The fixture supplies the settings, a voice, cues and a text table as JSON, and the tests load
 * them through Content.Asset. The language is global state in Locale, which the tests expect to be
 * English at the start.
 */
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

public sealed class LanguageAndSoundTests : IDisposable
{
    readonly TestGame game = new(("assets", """
        { "LocaleSettings": { "LocaleSettings": { "availableLanguages": [
            "en", "fr", { "name": "Lava", "code": "lava", "custom": true }] } },
          "voice": { "LocaleAudioClip": { "items": [{ "language": "vi", "value": "xin_chao" }] } },
          "steps": { "Audio": { "groups": [
            { "sequenceMode": "Sequential", "clips": ["a", "b", "c"] }, { "clips": ["x", "y"] }] } },
          "hello": { "Audio": { "isLocalize": true, "localeAudio": "@voice", "groups": [{ "clips": ["hello"] }] } } }
        """),
        ("text/menu", """{ "play": { "en": "Play", "fr": "Jouer" } }"""),
        ("mute", """{ "Audio": { "groups": [{}] } }"""));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_text_speaks_the_current_language_or_its_first_one()
    {
        var text = Content.Asset<LocaleText>("play");
        var changes = new List<string>();
        // Added first on purpose: the listener after it must be told although this one throws.
        Locale.LocaleChangedEvent += (_, _) => throw new InvalidOperationException("a text that fails");
        Locale.LocaleChangedEvent += (_, change) => changes.Add($"{change.Previous} > {change.Current}");
        Assert.Equal("Play", text.Value);
        Locale.CurrentLanguage = Language.French;
        // Another name with the same code is still the same language, so three settings give two
        // changes only.
        Locale.CurrentLanguage = new Language("Français", "fr", true);
        Assert.Equal("Jouer", (string?)text);
        // The text has no German entry and falls back to its first one, while the current language
        // does become German.
        Locale.CurrentLanguage = Language.German;
        Assert.Equal("Play", text.Value);
        Assert.Equal(["English > French", "French > German"], changes);
    }

    [Theory]
    [InlineData("Vietnamese", "vi")]
    [InlineData("SerboCroatian", "hr")]
    [InlineData("Hindi", "en")]
    public void The_system_may_choose_the_language(string name, string code) =>
        Assert.Equal(code, Language.FromDevice(name).Code);

    [Fact]
    public void Designers_may_add_languages() => Assert.Equal("lava", LocaleSettings.AllLanguages[40].Code);

    [Fact]
    public void A_cue_plays_one_clip_of_each_group()
    {
        var steps = Content.Asset<Audio>("steps");
        var plays = new List<string[]>();
        for (var i = 0; i < 20; i++) plays.Add(steps.GetClips());
        // Each play gives one clip for each group, in their order. The sequential group begins
        // again at "a" after its third clip.
        Assert.Equal(["a", "b", "c", "a"], plays.GetRange(0, 4).ConvertAll(clips => clips[0]));
        // The other group has no set order, but it must not play the same clip twice running.
        for (var i = 1; i < plays.Count; i++) Assert.NotEqual(plays[i - 1][1], plays[i][1]);
        // A localised cue takes its clip from the voice asset instead of its own group. That asset
        // has Vietnamese only, which serves here as the first entry while the language is English.
        Assert.Equal(["xin_chao"], Content.Asset<Audio>("hello").GetClips());
    }

    [Fact]
    public void A_group_without_clips_is_a_mistake_in_the_file() =>
        Assert.Contains("no clip to play", Assert.ThrowsAny<Exception>(() => Content.Asset<Audio>("mute")).Message);
}
