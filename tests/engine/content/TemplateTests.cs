/*
 * Makes objects from JSON templates and checks the result: how one template overlays another, how
 * fields are read, how living objects are copied, and how bound calls, rectangles and loading
 * handles behave. Each test writes its files, starts the game and only then asks Content for
 * objects. Content.Template gives the shared pattern and Content.Make an instance of it, so
 * several tests also check that what happens to an instance leaves the pattern alone.
 */
using System.Linq;

namespace Lavafall.Engine.Tests;

public sealed class TemplateTests : IDisposable
{
    readonly ContentFolder content = new();

    public void Dispose() => content.Dispose();

    [Fact]
    public void A_template_lays_itself_over_the_one_it_uses()
    {
        // "gate" and "pieces/gate" name the same file. Over it, "left" removes the Ringer and the
        // sign with null, gives the bolt a scale but keeps its place, adds a lamp, and sets the
        // partner without touching the strength.
        content.With("pieces/gate", """
            // comments and trailing commas are welcome
            { "tag": "Gate", "Gate": { "strength": "@three", }, "Ringer": { "bell": "@low" },
              "children": { "bolt": { "at": [1, 2] }, "sign": {} } }
            """)
            .With("assets", """{ "low": { "Bell": { "tone": 5 } }, "three": { "Measure": { "value": 3 } } }""")
            .With("levels/one", """
            { "children": {
                "left": { "use": "gate", "at": [-2, 0, 1], "Ringer": null, "Gate": { "partner": "right" },
                          "children": { "sign": null, "bolt": { "scale": 0.5 }, "lamp": { "active": false } } },
                "right": { "use": "pieces/gate", "turn": 90 } } }
            """);
        content.Run();
        var level = Content.Make("one");
        var left = level.Transform.Find("left")!;
        var gate = left.GetComponent<Gate>()!;

        Assert.Equal("one(Clone)", level.Name);
        // The 3 comes through the asset "three" and the used template; the field itself would
        // start at 10.
        Assert.Equal(3, gate.Strength);
        // "right" is a sibling that comes later in the file, so names can be resolved only once
        // the whole level stands.
        Assert.Same(level.Transform.Find("right")!.GetComponent<Gate>(), gate.partner);
        Assert.Null(left.GetComponent<Ringer>());
        Assert.Equal(5, gate.partner!.GetComponent<Ringer>()!.bell.tone);
        // Children taken over from the used template come first, added ones after them.
        Assert.Equal(["bolt", "lamp"], left.Children.Select(child => child.Name));
        Assert.Equal(new Vector3(1, 2, 0), left.Find("bolt")!.LocalPosition);
        Assert.Equal(0.5f, left.Find("bolt")!.LocalScale.X);
        Assert.False(left.Find("lamp")!.SceneObject.ActiveSelf);
        Assert.Equal("Gate", left.SceneObject.Tag);
        Assert.Equal(90, level.Transform.Find("right")!.Turn, 3);
    }

    [Fact]
    public void Every_kind_of_field_can_be_written_and_is_copied()
    {
        // Layers take their bits in the order of this file: Default 0, Pin 1, Ball 2. A mask of
        // Pin and Ball is therefore 0b110.
        content.With("layers", """{ "Default": "all", "Pin": "all", "Ball": ["Pin"] }""")
            .With("drop", """{ "Gate": {} }""")
            .With("all", """
            { "Everything": {
                "motion": "Falling", "sides": ["Left", "Top"], "place": [1, 2], "color": "#FF000080", "mask": ["Pin", "Ball"],
                "curve": [[0, 1], [2, 3]], "maybe": null, "sprite": "@not/an/asset", "wave": { "size": 4 },
                "waves": [{ "name": "high", "source": "drops" }, {}], "drops": "drops", "counts": { "Turning": 7 },
                "mark": { "at": [3, 4], "target": "." }, "opener": "gate", "template": "@drop", "words": ["a", "b"],
                "pairs": { "x": 1, "y": 2 } },
              "children": { "drops": { "copies": { "count": 3, "area": [3, 1] } }, "gate": { "Gate": {} } } }
            """);
        content.Run();
        var first = Content.Make("all");
        var second = first.Copy();               // from a living object
        // The same checks run on both. For the copy they prove that references into its own tree
        // point to its own children, not to those of the first object.
        foreach (var made in (SceneObject[])[first, second])
        {
            var all = made.GetComponent<Everything>()!;
            Assert.Equal((Motion.Falling, Sides.Left | Sides.Top, new Vector3(1, 2, 0)), (all.motion, all.sides, all.place));
            Assert.Equal(1, all.color.R);
            Assert.Equal(0b110, all.mask.Bits);
            Assert.Equal(3, all.curve.At(2));
            Assert.Null(all.maybe);
            // The field is a plain string, so the leading @ is text here and not a reference.
            Assert.Equal("@not/an/asset", all.sprite);
            Assert.Equal(("calm", 4), (all.wave.name, all.wave.size));
            Assert.Equal(["high", "calm"], all.waves.Select(wave => wave.name));
            // "drops" stands for three copies: a single reference takes the first, a list takes
            // all three.
            Assert.Same(made.Transform.Children[0].SceneObject, all.waves[0].source);
            Assert.Equal(made.Transform.Children.Take(3).Select(child => child.SceneObject), all.drops);
            Assert.Equal(7, all.counts[Motion.Turning]);
            Assert.Equal(new Vector2(3, 4), all.mark.at);
            // A lone dot means the object that carries the component.
            Assert.Same(made, all.mark.target);
            // The field has an interface type, so the component on "gate" that implements it is
            // taken.
            Assert.Same(made.Transform.Find("gate")!.GetComponent<Gate>(), all.opener);
            // An @ reference to a template gives the shared pattern itself, the same one in both
            // objects.
            Assert.Same(Content.Template("drop"), all.template);
            Assert.Equal(["a", "b"], all.words.Order());
            Assert.Equal(2, all.pairs["y"]);
        }
        Assert.NotSame(first.GetComponent<Everything>()!.wave, second.GetComponent<Everything>()!.wave);
        Assert.NotSame(first.GetComponent<Everything>()!.drops, second.GetComponent<Everything>()!.drops);
        // The three copies are spread over the area, so no two may share a position.
        Assert.Equal(3, first.GetComponent<Everything>()!.drops.Select(drop => drop.Transform.Position).Distinct().Count());
    }

    [Fact]
    public void A_copy_of_a_living_object_has_its_present_state()
    {
        content.With("all", """{ "Everything": { "pairs": { "x": 1 } } }""");
        content.Run();
        var living = Content.Make("all").GetComponent<Everything>()!;
        // This entry is only in the dictionary. It reaches the copy because the lists are
        // refreshed before the fields are read.
        living.pairs["z"] = 26;
        living.wave.source = living.SceneObject;
        var copy = living.SceneObject.Copy().GetComponent<Everything>()!;
        Assert.Equal(26, copy.pairs["z"]);
        // A reference to the object itself has to turn into one to the copy.
        Assert.Same(copy.SceneObject, copy.wave.source);
        Assert.False(Content.Make("all").GetComponent<Everything>()!.pairs.ContainsKey("z"));
    }

    [Fact]
    public void Bound_calls_reach_the_operations_they_name()
    {
        // The failing call stands first on purpose: those after it, and the listener added in
        // code, must still run, and Invoke must not throw.
        content.With("lever", """
            { "Lever": {
                "onPull": ["gate:Gate.Fail", "gate:Gate.Open", { "call": "gate:Gate.Say", "with": "ho" },
                           { "call": "gate:SceneObject.SetActive", "with": false }],
                "onMove": ["gate:Gate.Move", { "call": "gate:Device.Move", "with": 5 }] },
              "children": { "gate": { "Gate": {} } } }
            """);
        content.Run();
        var lever = Content.Make("lever").GetComponent<Lever>()!;
        var gate = lever.Transform.Find("gate")!.GetComponent<Gate>()!;
        var heard = 0;
        lever.onPull.Add(() => heard++);
        lever.onPull.Invoke();
        // The first binding passes on the 2, the second has its own 5, together 7. "Device.Move"
        // finds the Gate by its base class.
        lever.onMove.Invoke(2);
        Assert.Equal((1, "ho", 7f, 1), (gate.Opened, gate.Said, gate.Moved, heard));
        Assert.False(gate.SceneObject.ActiveSelf);
        // The calls went to the instance, so the gate in the template was never opened.
        Assert.Equal(0, Content.Template("lever").Transform.Find("gate")!.GetComponent<Gate>()!.Opened);
    }

    [Fact]
    public void Interface_objects_get_rectangles()
    {
        // The title hangs at the middle of the top edge, 400 above the centre, and 80 lower makes
        // 320. "back" stretches over the whole 600 by 800. "line" stretches only sideways, so its
        // width is 600 - 40 = 560 and its height the plain 6.
        content.With("popup", """
            { "size": [600, 800], "children": {
                "title": { "at": [0, -80], "anchors": [0.5, 1], "children": { "star": {} } },
                "back": { "anchors": [0, 0, 1, 1] }, "line": { "size": [-40, 6], "anchors": [0, 0, 1, 0] } } }
            """)
            .With("stone", "{}");
        content.Run();
        var popup = Content.Make("popup").Transform;
        var title = Assert.IsType<UIRect>(popup.Find("title"));
        Assert.Equal(new Vector3(0, 320, 0), title.LocalPosition);
        // The star says nothing about size or anchors; it gets a rectangle because its parent has
        // one. The empty "stone" has no such parent and stays a plain Transform.
        Assert.IsType<UIRect>(title.Find("star"));
        Assert.Equal(new Vector2(600, 800), ((UIRect)popup.Find("back")!).Size);
        Assert.Equal(new Vector2(560, 6), ((UIRect)popup.Find("line")!).Size);
        Assert.IsType<Transform>(Content.Make("stone").Transform);
    }

    [Fact]
    public void A_handle_is_done_in_a_later_step()
    {
        content.With("gate", """{ "address": "Doors/Gate_1", "Gate": {} }""").With("broken", """{ "Gat": {} }""");
        var game = content.Run();
        var good = Content.LoadTemplate("Doors/Gate_1");
        var bad = Content.LoadTemplate("broken");
        Assert.False(good.IsDone);
        // One frame settles both handles. The broken one doesn't throw but carries its exception
        // in Error.
        game.Frame(1 / 60f);
        Assert.Equal((ContentStatus.Succeeded, ContentStatus.Failed), (good.Status, bad.Status));
        Assert.Same(Content.Template("gate"), good.Result);
        Assert.IsType<ContentException>(bad.Error);
        // Releasing empties this handle only; the template can still be had afterwards.
        good.Release();
        Assert.Null(good.Result);
        Assert.NotNull(Content.Template("gate"));
        Assert.Null(Content.TryTemplate("nowhere"));
    }
}
