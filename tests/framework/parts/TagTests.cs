using Lavafall.Engine;
using Orvane;
using Orvane.ExTag;
using Orvane.Scriptable.ExLib;

namespace Lavafall.Framework.Tests.Parts;

public class TagTests : IDisposable
{
    readonly TestGame game = new(
        ("thing", """{ "Tag": { "tags": ["@b", "@a", "@b"] } }"""),
        ("layers", """{ "Default": "all", "Pin": "all", "Ground": "all" }"""),
        ("assets", """
            { "a": { "StringConstant": { "value": "a" } }, "b": { "StringConstant": { "value": "b" } },
              "ground": { "StringConstant": { "value": "Ground" } },
              "default": { "StringConstant": { "value": "Default" } },
              "both": { "LayerNamesToMask": { "layerNames": ["@ground", "@default", "@a"] } },
              "things": { "SceneObjectRuntimeSetSO": {} } }
            """));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Registries_follow_the_objects()
    {
        var infos = new List<string>();
        Log.Received += (_, text, _) => infos.Add(text);
        var thing = Content.Make("thing");
        var texts = new List<string>();
        foreach (var tag in thing.GetTags()!) texts.Add(tag.Value);
        Assert.Equal(["a", "b"], texts);
        Assert.Contains("Same key [\"b\"] already exist!", infos);

        var other = Content.Make("thing");
        Assert.Equal([thing, other], Tag.FindAllByTag("a")!);
        thing.SetActive(false);
        Assert.Same(other, Tag.FindByTag("a"));
        // Switching off takes the tags from the object as well as the object from the registry.
        Assert.Null(thing.GetTags());
        thing.SetActive(true);
        Assert.Equal(2, Tag.FindAllByTag("b")!.Length);
    }

    [Fact]
    public void Tags_come_and_go()
    {
        var thing = Content.Make("thing");
        var ground = Content.Asset<StringConstant>("ground");
        thing.AddTag(ground);
        // The second add must not register the object twice, and one RemoveTag must be enough to
        // clear it.
        thing.AddTag(ground);
        Assert.True(thing.HasAnyTag(["x", "Ground"]));
        Assert.Equal([thing], Tag.FindAllByTag("Ground")!);
        thing.RemoveTag("Ground");
        Assert.False(thing.HasTag(ground));
        Assert.Empty(Tag.FindAllByTag("Ground")!);
        // A tag that lost its last holder gives an empty array, one that was never registered
        // gives null.
        Assert.Null(Tag.FindAllByTag("never"));
    }

    [Fact]
    public void Lists_find_components_and_names_become_masks()
    {
        var list = Content.Asset<SceneObjectRuntimeSetSO>("things");
        var (plain, tagged) = (new SceneObject("plain"), Content.Make("thing"));
        list.Add(plain);
        list.Add(tagged);
        Assert.Same(tagged.GetComponent<Tag>(), list.Get<Tag>());
        Assert.Null(list.Get<Tag>(item => item == plain));
        Assert.Single(list.GetList<Tag>());
        Assert.Empty(((SceneObjectRuntimeSetSO?)null).GetList<Tag>());

        // Layers take their bits in the order of the "layers" content: Default is bit 0 and Ground
        // bit 2, so 1 + 4 = 0b101. "a" names no layer and adds nothing.
        Assert.Equal(0b101, Content.Asset<LayerNamesToMask>("both").AsMask);
    }
}
