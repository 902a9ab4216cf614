/*
 * Loads small JSON scenes and checks which scenes and objects are there afterwards. Each test
 * instance has its own content folder and hands its path to a TestRuntime. Two components act from
 * their hooks: Leaving loads another scene in the middle of its step, and Maker makes an object
 * while its scene is loading.
 */
namespace Lavafall.Engine.Tests.Objects;

public sealed class SceneTests : IDisposable
{
    readonly ContentFolder content = new ContentFolder()
        .With("scenes/menu", """{ "children": { "door": {}, "window": {} } }""")
        .With("scenes/play", """{ "children": { "pin": {} } }""")
        .With("scenes/broken", """{ "children": { "pin": { "Pni": {} } } }""");

    public void Dispose() => content.Dispose();

    sealed class Leaving : Component
    {
        protected internal override void Tick()
        {
            Runtime.Current.Scenes.Load("play");
            Name = "left";             // the rest of the step still runs
        }
    }

    sealed class Maker : Component
    {
        protected internal override void OnCreated() => _ = new SceneObject("made");
    }

    [Fact]
    public void What_a_scene_makes_goes_with_it()
    {
        using var game = new TestRuntime(content.With("scenes/making", """{ "children": { "maker": { "Maker": {} } } }""").Path);
        var scenes = game.Runtime.Scenes;
        var menu = scenes.Load("menu");
        var making = scenes.Load("making", SceneMode.Additive);
        // A new object normally goes to the active scene, here menu; made while another scene
        // loads, it must belong to that one.
        Assert.Equal((making, menu), (scenes.FindObject("made")!.Scene, scenes.Active));
    }

    [Fact]
    public void Scenes_come_alone_or_beside_others()
    {
        using var game = new TestRuntime(content.Path);
        var scenes = game.Runtime.Scenes;
        var told = new List<string>();
        scenes.SceneLoaded += (scene, mode) => told.Add($"{scene.Name} {mode}");
        var lasting = new SceneObject("hub");
        scenes.KeepForever(lasting);
        scenes.Load("menu");
        var play = scenes.Load("play", SceneMode.Additive);
        Assert.Equal("menu play", $"{scenes.Loaded[0].Name} {scenes.Loaded[1].Name}");
        scenes.SetActive(play);
        Assert.Equal(play, new SceneObject("new").Scene);
        // No component is called Pni, so the loading fails. It would have replaced both scenes,
        // yet they stay, and SceneLoaded is not raised.
        Assert.Throws<ContentException>(() => scenes.Load("broken"));
        Assert.Equal(2, scenes.Loaded.Count);

        var door = scenes.FindObject("door")!;
        door.AddComponent<Leaving>();
        // The door goes with its scene at the first load, so play is loaded just once although two
        // frames run.
        game.Frames(2);
        Assert.Equal(["menu Single", "play Additive", "play Single"], told);
        Assert.True(door == null && lasting != null && scenes.FindObject("pin") != null);
        Assert.Empty(game.Errors);
    }
}
