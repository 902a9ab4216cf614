/*
 * Loads materials from JSON through a ContentFolder, to show which writes stay with one renderer
 * and which reach the asset that several share, and that a misspelled value is reported on
 * loading.
 */
namespace Lavafall.Engine.Tests.Drawing;

public sealed class MaterialTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void Renderers_share_an_asset_and_keep_their_own_values()
    {
        content.With("ghostly", """{ "Material": { "color": "#FFFFFF80", "values": { "_Twirl": 2 } } }""")
            .With("ghost", """{ "SpriteRenderer": { "material": "@ghostly" } }""");
        content.Run();
        var (one, twin) = (Make(), Make());

        one.Material["_DissolveAmount"] = 1;
        // This write goes to the shared asset, so one reads 3 too, although it already has a value
        // of its own.
        twin.SharedMaterial!["_Twirl"] = 3;

        Assert.Equal((1, 3), (one.Material["_DissolveAmount"], one.Material["_Twirl"]));
        Assert.Equal((0, 3), (twin.Material["_DissolveAmount"], twin.Material["_Twirl"]));
        // The alpha 80 is 128 / 255, about 0.502, hence the tolerance.
        Assert.Equal(0.5f, one.Material.Color.A, 0.01);

        static SpriteRenderer Make() => Engine.Content.Make("ghost").GetComponent<SpriteRenderer>()!;
    }

    [Fact]
    public void Misspelled_value_is_found_when_the_file_loads()
    {
        content.With("ghostly", """{ "Material": { "values": { "_Twril": 2 } } }""");

        Assert.Contains("\"_Twirl\"", content.OnlyMistake());
    }
}
