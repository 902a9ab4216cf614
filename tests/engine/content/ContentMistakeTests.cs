/*
 * Writes small content folders with deliberate mistakes and compares what the content check
 * reports. Most cases go through OnlyMistake, which checks the whole folder and fails unless
 * exactly one mistake comes out, so they also prove that one slip drags no others behind it. The
 * first theory varies a single object file and the second the files that have other readers; the
 * two facts show how mistakes in shared and in base files are counted. Only the test with several
 * broken files starts a game, the rest need just the files on disk.
 */
using System.Linq;

namespace Lavafall.Engine.Tests;

/// Each mistake is told with file, line, object and field, and with the name that was probably meant.
public sealed class ContentMistakeTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so no case sees the files of another.
    /// </summary>
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Theory]
    [InlineData("""{ "Gat": {} }""", "Gate")]
    [InlineData("""{ "Gate": { "strenght": 5 } }""", "x.Gate: Gate has no field \"strenght\"; did you mean \"strength\"?")]
    [InlineData("""{ "Gate": { "strength": "5" } }""", "x.Gate.strength: \"5\" is not a number")]
    [InlineData("""{ "Gate": { "strength": 1e99 } }""", "x.Gate.strength: 1e99 is not a number")]
    [InlineData("""{ "Gate": { "strength": "@low" } }""", "x.Gate.strength: \"@low\" is not a number")]
    [InlineData("""{ "Ringer": {} }""", "x.Ringer.bell: is not set; it needs a Bell")]
    [InlineData("""{ "Ringer": { "bell": "@lwo" } }""", "did you mean \"low\"?")]
    [InlineData("""{ "Ringer": { "bell": "@pipe" } }""", "Whistle")]
    [InlineData("""{ "Gate": { "partner": "dor" }, "children": { "door": {} } }""", "did you mean \"door\"?")]
    [InlineData("""{ "Gate": { "partner": "door" }, "children": { "door": {} } }""", "needs a Gate")]
    [InlineData("""{ "Everything": { "motion": "falling" } }""", "did you mean \"Falling\"?")]
    [InlineData("""{ "FluidRenderer": { "fluid": "watr" } }""", "did you mean \"water\"?")]
    [InlineData("""{ "Everything": { "waves": [{}, { "size": 1.5 }] } }""", "x.Everything.waves[1].size: 1.5 is not a whole number")]
    [InlineData("""{ "Twin": {} }""", "write Lavafall.Engine.Tests.East.Twin or Lavafall.Engine.Tests.West.Twin")]
    [InlineData("""{ "Lever": { "onPull": "gate:Gate.Opne" }, "children": { "gate": { "Gate": {} } } }""", "did you mean \"Open\"?")]
    [InlineData("""{ "Lever": { "onPull": "gate:Gate.Say" }, "children": { "gate": { "Gate": {} } } }""", "without an argument")]
    [InlineData("""{ "Lever": { "onPull": { "call": "gate:Gate.Say", "with": 5 } }, "children": { "gate": { "Gate": {} } } }""", "with 5")]
    [InlineData("""{ "use": "x" }""", "leads back to itself")]
    [InlineData("""{ "use": "lost" }""", "there is no file \"lost\"")]
    [InlineData("""{ "layer": "Pin" }""", "there is no layer \"Pin\"")]
    [InlineData("""{ "att": [0, 0] }""", "did you mean \"at\"?")]
    [InlineData("""{ "children": { "a": { "copies": { "count": 0 } } } }""", "can't have 0 copies")]
    [InlineData("""{ "Button": {}, "Toggle": {} }""", "can be only one widget; this is a Button already")]
    [InlineData("""{ "children": { "a": null } }""", "there is nothing to remove")]
    [InlineData("""{ "at": [0, 0], "at": [1, 1] }""", "at: stands here twice")]
    [InlineData("""{ "": 1 }""", "an object has no \"\"")]
    [InlineData("""{ "children": [{}] }""", "children: a list stands where an object")]
    [InlineData("""{ "Gate": { "enabled": 0 } }""", "Gate.enabled: 0 is not true or false")]
    [InlineData("""{ "tag": "\ud800" }""", "UTF-8")]
    [InlineData("""{ "at": [0, 0 }""", "x.json(1)")]
    public void One_mistake(string file, string message)
    {
        content.With("assets", """{ "low": { "Bell": {} }, "pipe": { "Whistle": {} } }""").With("pieces/x", file);
        var mistake = content.OnlyMistake();
        Assert.StartsWith("pieces/x.json(1): ", mistake);
        Assert.Contains(message, mistake);
    }

    [Fact]
    public void All_mistakes_come_together_and_one_in_a_shared_file_comes_once()
    {
        // The wrong field stands on the third line, hence gate.json(3) below. Both "one" and "two"
        // use this file, yet its mistake may be listed only once.
        content.With("gate", "{\n \"Gate\": {\n \"strengt\": 1 } }")
            .With("one", """{ "use": "gate", "at": 5 }""")
            .With("two", """{ "children": { "a": { "use": "gate" }, "b": { "Gat": {} } } }""")
            .With("assets", """{ "low": { "Bell": { "tone": "x" } } }""")
            .With("wiring", """{ "bel": "@low" }""");
        // Sorting makes the comparison independent of the order in which the files are read.
        var mistakes = Content.CheckAll(content.Path).Select(mistake => $"{mistake.File}({mistake.Line})").Order();
        Assert.Equal(["assets.json(1)", "gate.json(3)", "one.json(1)", "two.json(1)", "wiring.json(1)"], mistakes);

        // Starting the game does not throw, although five files are wrong; the mistakes come up
        // when a template is asked for.
        content.Run();
        // Count must be 2: the "Gat" of "two" itself and the wrong field in the "gate" it uses.
        // The mistakes in "one", "assets" and "wiring" don't belong to this template.
        Assert.Equal(3, Assert.Throws<ContentException>(() => Content.Template("two")).Mistakes.Count + 1);
        Assert.Throws<ContentException>(() => Content.Template("two"));      // and it is no better the second time
    }

    /// Files of these kinds have readers of their own.
    [Theory]
    [InlineData("art/clips/walk.json", "{", "art/clips/walk.json(1): ")]
    [InlineData("art/clips/walk.json", "{\n\"go\": {} }", "art/clips/walk.json(2): go: needs a length")]
    [InlineData("art/box.svg", "<svg>\n<g", "art/box.svg(2): ")]
    [InlineData("audio/index.json", "[{}]", "audio/index.json(1): has no \"name\"")]
    [InlineData("audio/button.ogg", "text", "audio/button.ogg: is no OGG Vorbis sound")]
    [InlineData("fonts/index.json", "{", "fonts/index.json(1): ")]
    [InlineData("fonts/title.ttf", "text", "fonts/title.ttf: is no usable font")]
    [InlineData("layers.json", "{", "layers.json(1): ")]
    public void One_mistake_in_another_kind_of_file(string file, string text, string message)
    {
        // Both indexes are written for every case, because a broken sound or font is only met
        // through an index that lists it.
        content.With("audio/index", """[{ "name": "button", "file": "button.ogg", "volume": 1, "kind": "effect" }]""")
            .With("fonts/index", """{ "title": "title.ttf", "latin": "title.ttf", "latin-heavy": "title.ttf" }""");
        var path = Path.Combine(content.Path, file);
        // An index that stayed would list a file nobody wrote, and that would be a second mistake.
        // For audio/button.ogg only "fonts" goes, for art/box.svg both go.
        foreach (var other in (string[])["audio", "fonts"])
            if (!file.StartsWith(other)) Directory.Delete(Path.Combine(content.Path, other), recursive: true);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Written last, so that a case about an index replaces the good one from above.
        File.WriteAllText(path, text);
        Assert.StartsWith(message, content.OnlyMistake());
    }

    [Fact]
    public void A_base_may_leave_fields_open_but_not_those_who_use_it()
    {
        // A Ringer needs a Bell. The base may go without, but "north" takes over the gap and is
        // named for it, and "tower" adds no mistake of its own.
        content.With("tower", """{ "base": true, "Ringer": {} }""").With("north", """{ "use": "tower" }""");
        Assert.Contains("north.Ringer.bell: is not set", content.OnlyMistake());
    }
}
