/*
 * Checks the shipped texts and sound cues for gaps. Each test reads the JSON files only to learn
 * the names, then asks Content for the asset of that name, so it judges what the game itself would
 * get. The bodies run inside AsGame, and both go through Read, while Places serves the texts
 * alone.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Lavafall.Engine;
using Lavafall.Engine.Sound;
using Orvane;

namespace Lavafall.Game.Tests;

/// The words and sounds of the shipped content.
public sealed class TextAndSoundTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_text_is_there_in_every_language_with_the_same_places() => game.Driver.Game.AsGame(() =>
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Checkout.Content, "text"), "*.json"))
            foreach (var (name, _) in Read(file))
            {
                var text = Content.Asset<LocaleText>(name);
                var places = Places(text.FirstValue!);
                foreach (var language in LocaleSettings.AvailableLanguages)
                {
                    Assert.True(text.TryGetLocaleValue(language, out var value) && value != "", $"{name} lacks {language}.");
                    // The first value is the measure, so a place that is missing in a translation
                    // fails just as an extra one does.
                    Assert.True(places == Places(value!), $"{name} has other places in {language}: {value}");
                }
            }
    });

    [Fact]
    public void Every_cue_has_its_sounds() => game.Driver.Game.AsGame(() =>
    {
        var sounds = new SoundLibrary(Path.Combine(Checkout.Content, "audio"));
        foreach (var (name, asset) in Read(Path.Combine(Checkout.Content, "audio/assets.json")))
            if (asset.TryGetProperty(nameof(Audio), out _))
                foreach (var clip in Content.Asset<Audio>(name).GetClips())
                    Assert.True(sounds.Has(clip), $"{name} plays {clip}, which audio/index.json lacks.");
    });

    /// <summary>
    /// Comments and trailing commas have to be allowed here, since JsonSerializer refuses both by
    /// default.
    /// </summary>
    static Dictionary<string, JsonElement> Read(string file) =>
        JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(File.ReadAllText(file),
            new JsonSerializerOptions { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!;

    static string Places(string text)
    {
        // A sorted set, so neither order nor repetition counts: "{1} of {0}" and "{0}, {1}, {0}"
        // both give "{0} {1}".
        var places = new SortedSet<string>();
        foreach (Match place in Regex.Matches(text, "{.*?}")) places.Add(place.Value);
        return string.Join(" ", places);
    }
}
