/*
 * Feeds short JSON texts to `ClipReader` as the clip "walk" of "biped.json", then asks the tracks
 * for their values at chosen times, or a failed reading for a message that names the place of the
 * mistake.
 */
using System.Text;
using Lavafall.Engine.Animation;

namespace Lavafall.Engine.Tests.Animation;

public class ClipReaderTests
{
    static SkeletonClip Read(string json)
    {
        return ClipReader.Read("walk", ContentReader.Read("biped.json", Encoding.UTF8.GetBytes(json)));
    }

    [Theory]
    [InlineData("", 0.15625f)]
    [InlineData(""", "linear" """, 0.25f)]
    [InlineData(""", "in" """, 0.0625f)]
    [InlineData(""", "out" """, 0.4375f)]
    [InlineData(""", "step" """, 0)]
    public void An_ease_shapes_the_way_to_the_next_key(string ease, float quarter)
    {
        // The value goes from 0 at 1 s to 1 at 2 s and is read a quarter of the way: "in" gives
        // 0.25² = 0.0625, "out" 1 - 0.75² = 0.4375, and no ease 3 · 0.25² - 2 · 0.25³ = 0.15625.
        var clip = Read($$"""{ "length": 2, "bones": { "arm": { "angle": [[1, 0{{ease}}], [2, 1, "step"]] } } }""");
        var angle = clip.Bones["arm"].Angle!;
        Assert.Equal(quarter, angle.At(1.25f), 5);
        // Before the first key and after the last, the nearest key's value holds.
        Assert.Equal((0, 1), (angle.At(0), angle.At(9)));
    }

    [Fact]
    public void A_part_is_visible_until_its_first_hide_key()
    {
        var hidden = Read("""{ "length": 1, "hide": { "arm": [[0.4, true], [0.8, false]] } }""").Bones["arm"].Hidden!;
        // Unlike an angle, which takes its first key's value from the start, this is 0 before the
        // first key.
        Assert.Equal((0, 1, 0), (hidden.At(0.39f), hidden.At(0.4f), hidden.At(0.8f)));
    }

    [Theory]
    [InlineData("""{ "length": 0 }""", "biped.json(1): walk")]
    [InlineData("""{ "length": 1, "speeed": 3 }""", "speeed")]
    [InlineData("""{ "length": 1, "bones": { "arm": { "angel": [[0, 1]] } } }""", "walk.arm")]
    [InlineData("""{ "length": 1, "bones": { "arm": { "angle": [[0, 1], [0, 2]] } } }""", "walk.arm.angle")]
    [InlineData("""{ "length": 1, "bones": { "arm": { "angle": [[0, 1, "bouncy"]] } } }""", "bouncy")]
    [InlineData("""{ "length": 1, "events": [[1.5, "step"]] }""", "events")]
    public void A_mistake_names_its_place(string json, string place)
    {
        Assert.Contains(place, Assert.Throws<ContentException>(() => Read(json)).Message);
    }
}
