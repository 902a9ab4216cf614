/*
 * Starts a game on a few written files and checks how assets are found, shared and filled in. An
 * asset has to be the same object by whatever name or reference it is reached, and the Loads
 * counter of Bell shows that it woke only once. The last test covers the wiring file, which
 * supplies references that the content leaves out.
 */
namespace Lavafall.Engine.Tests;

public sealed class DataAssetTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void An_asset_is_one_object_whoever_refers_to_it()
    {
        // The two bells refer to each other, and "low" names "high" before it is defined, so
        // references must hold in a circle and in either order.
        content.With("events/assets", """
            { "low": { "Bell": { "tone": 5, "echo": "@high" }, "address": "Bells/low.asset", "oldName": "deep" },
              "high": { "Bell": { "tone": 9, "echo": "@low" } } }
            """);
        content.Run();
        var low = Content.Asset<Bell>("low");
        Assert.Same(low, Content.Asset<Bell>("Bells/low.asset"));
        Assert.Same(low, low.echo!.echo);
        Assert.Equal(("low", "deep", 1, 1), (low.Id, low.OldId, low.Loads, low.echo.Loads));

        // A copy keeps the id but is an object of its own: its tone becomes 1 while the asset
        // stays at 5.
        var copy = low.Copy<Bell>();
        copy.tone = 1;
        Assert.Equal((5, "low"), (low.tone, copy.Id));
        Assert.Contains("Bell", Assert.Throws<ArgumentException>(() => Content.Asset<Whistle>("low")).Message);
    }

    [Fact]
    public void What_is_made_ahead_comes_to_life_once_and_tells_its_mistakes()
    {
        content.With("assets", """{ "low": { "Bell": {} } }""").With("opening", "{}")
            .With("tower", """{ "Ringer": { "bell": "@low" } }""").With("ruin", """{ "Ringer": {} }""");
        // The broken "ruin" doesn't stop the start. "opening" can be had, then the request for the
        // sound "tower" throws the mistake of "ruin", and the next request for "tower" succeeds.
        content.Run("opening", "tower", "ruin");
        Assert.Equal("opening", Content.Template("opening").Name);
        Assert.Contains("ruin.Ringer.bell", Assert.Throws<ContentException>(() => Content.Template("tower")).Message);
        Assert.Equal(1, Content.Template("tower").GetComponent<Ringer>()!.bell.Loads);
        Assert.Same(Content.Asset<Bell>("low"), Content.Template("tower").GetComponent<Ringer>()!.bell);
    }

    [Fact]
    public void Default_wiring_fills_only_what_must_be_set_and_fits()
    {
        // Both "bell" and "Ringer.bell" fit the field, and the one that names the type wins.
        // optionalBell is nullable and stays empty in spite of its entry.
        content.With("assets", """{ "low": { "Bell": {} }, "high": { "Bell": {} }, "pipe": { "Whistle": {} } }""")
            .With("wiring", """{ "bell": "@low", "Ringer.bell": "@high", "optionalBell": "@low", "echo": "@low" }""")
            .With("tower", """{ "Ringer": {}, "Gate": {} }""");
        content.Run();
        var tower = Content.Make("tower");
        Assert.Equal("high", tower.GetComponent<Ringer>()!.bell.Id);
        Assert.Null(tower.GetComponent<Gate>()!.optionalBell);
        Assert.Empty(Content.CheckAll(content.Path));
        // The tower's file never mentions "high"; the place is found through the wiring, by the
        // asset or by the wiring key.
        Assert.Equal(["tower.json(1): tower.Ringer.bell"], Content.Describe(content.Path, "high"));
        Assert.Equal(Content.Describe(content.Path, "high"), Content.Describe(content.Path, "Ringer.bell"));
    }
}
