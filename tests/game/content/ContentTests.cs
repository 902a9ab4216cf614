/*
 * Runs Content.CheckAll over the shipped content, which must have no mistakes, and over small
 * broken content, whose mistakes must be told in the right words. Write puts the broken files into
 * a temporary folder, which is new for each test and deleted by Dispose.
 */
using System.Linq;

namespace Lavafall.Game.Tests;

/// All files under content/ can be loaded, and what is wrong in them is told.
public sealed class ContentTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Content_has_no_mistakes()
    {
        var mistakes = Content.CheckAll(Checkout.Content);
        Assert.True(mistakes.Count == 0, string.Join("\n", mistakes));
    }

    [Fact]
    public void A_wall_without_points_is_a_mistake()
    {
        // The second line has its two points, so Assert.Single also shows that a good line isn't
        // told.
        Write("walls.json", """{ "base": true, "Walls": { "lines": [[], [[0, 0], [1, 0]]] } }""");
        Assert.Contains("two points", Assert.Single(Content.CheckAll(folder)).Text);
    }

    [Fact]
    public void Texts_speak_every_offered_language_and_sounds_exist()
    {
        Write("languages.json", """{ "LocaleSettings": { "availableLanguages": ["en", "fr", "de"] } }""");
        // One fault each: quit has no French, home has it empty, level names another place. German
        // is missing everywhere and is told once, not for each text.
        Write("text/menu.json", """
            { "play": { "en": "Play", "fr": "Jouer" },
              "quit": { "en": "Quit" },
              "home": { "en": "Home", "fr": "" },
              "level": { "en": "Level {0}", "fr": "Niveau {1}" } }
            """);
        Write("audio/index.json", """[{ "name": "button", "file": "button.ogg", "volume": 1, "kind": "effect" }]""");
        // File.Copy makes no folders; audio exists because the Write above made it.
        File.Copy(Path.Combine(Checkout.Content, "audio/sfx/button.ogg"), Path.Combine(folder, "audio/button.ogg"));
        // A near miss such as buton gets a suggestion, while gong in the next file resembles
        // nothing and gets the list of sounds.
        Write("audio/assets.json", """{ "click": { "Audio": { "groups": ["button"] } }, "clack": { "Audio": { "groups": ["buton"] } } }""");
        Write("bell.json", """{ "AudioSource": { "clip": "gong" } }""");
        // Sorted, so the order in which files are checked doesn't matter.
        Assert.Equal([
            "audio/assets.json(1): clack: there is no sound \"buton\" in audio/index.json; did you mean \"button\"?",
            "bell.json(1): bell.AudioSource: there is no sound \"gong\" in audio/index.json; there is button",
            "languages.json(1): languages: offers German, but no text exists in it",
            "text/menu.json(2): quit: is missing in French (\"fr\")",
            "text/menu.json(3): home: is missing in French (\"fr\")",
            "text/menu.json(4): level: has other places in French than in the first language: Niveau {1}",
        ], Content.CheckAll(folder).Select(mistake => $"{mistake}").Order());
    }

    void Write(string file, string json)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
        File.WriteAllText(Path.Combine(folder, file), json);
    }
}
