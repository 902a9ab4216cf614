/*
 * Tests collections that are stored as plain lists, which subclasses hand over through their Get
 * and Set overrides. AfterFieldsLoaded fills a collection from its lists, and BeforeFieldsSaved
 * prepares them for storing. Most tests call this pair by hand; the last one copies a component
 * that owns such collections.
 */
using Lavafall.Engine;
using Orvane.Apex.Serialization.Collections.Generic;

namespace Lavafall.Framework.Tests.Helpers;

public class SerializableTests
{
    sealed class Names : SerializableDictionary<string, int>
    {
        [Designer] public List<string>? keys;
        [Designer] public List<int>? values;
        protected override List<string>? GetKeys() => keys;
        protected override List<int>? GetValues() => values;
        protected override void SetKeys(List<string> keys) => this.keys = keys;
        protected override void SetValues(List<int> values) => this.values = values;
    }

    sealed class Pile : SerializableStack<string>
    {
        [Designer] public List<string>? values;
        protected override List<string>? GetValues() => values;
        /// <summary>
        /// Has to take null, since loading a stack clears its list this way.
        /// </summary>
        protected override void SetValues(List<string>? keys) => values = keys;
    }

    sealed class Numbers : SerializableHashSet<int>
    {
        [Designer] public List<int>? keys;
        protected override List<int>? GetKeys() => keys;
        protected override void SetKeys(List<int> keys) => this.keys = keys;
    }

    sealed class Holder : Component
    {
        [Designer] public Names names = new();
        [Designer] public Pile pile = new();
    }

    [Fact]
    public void Dictionary_follows_its_lists()
    {
        // The key "a" comes twice: the later value 30 wins, but the entry keeps its first place.
        var names = new Names { keys = ["a", "b", "a"], values = [10, 20, 30] };
        names.AfterFieldsLoaded();
        Assert.Equal([new("a", 30), new("b", 20)], names);

        names["c"] = 1;
        // Saving leaves these lists as they were loaded, without "c". Values therefore has three
        // entries, and the 40 added next makes four against three keys.
        names.BeforeFieldsSaved();
        names.values.Add(40);
        names.AfterFieldsLoaded(); // of different lengths: nothing changes
        Assert.Equal(3, names.Count);
        names.values.RemoveAt(3);
        // The lengths match again, so the dictionary is filled anew from its lists and "c", which
        // was only in memory, is gone.
        names.AfterFieldsLoaded();
        Assert.False(names.ContainsKey("c"));
    }

    [Fact]
    public void Stack_keeps_its_order_through_saves()
    {
        var pile = new Pile { values = ["x", "y", "z"] };
        // The last list entry is the top of the stack. Read from its top, the stack would come out
        // as z, y, x, so saving has to turn it round; the second round starts from the list that
        // the first one wrote.
        for (var i = 0; i < 2; i++)
        {
            pile.AfterFieldsLoaded();
            Assert.Null(pile.values);
            Assert.Equal("z", pile.Peek());
            pile.BeforeFieldsSaved();
            Assert.Equal(["x", "y", "z"], pile.values!);
        }
    }

    [Fact]
    public void Set_writes_its_content_back()
    {
        // Kept to show that the save ends in a different list: the loaded one is empty by then, so
        // whoever still holds it loses its content.
        var old = new List<int> { 5, 5, 6 };
        var numbers = new Numbers { keys = old };
        numbers.AfterFieldsLoaded();
        Assert.Equal(2, numbers.Count);
        numbers.Add(7);
        numbers.BeforeFieldsSaved();
        Assert.Empty(old);
        Assert.Equal([5, 6, 7], numbers.keys!);
    }

    [Fact]
    public void Copied_component_gets_collections_of_its_own()
    {
        using var game = new Runtime(new() { ContentFolder = "", DataFolder = "" });
        var original = new SceneObject("original").AddComponent<Holder>();
        // The dictionary is given only its lists and the stack only a pushed item; the copy must
        // end up with the content of both.
        original.names.keys = ["a"];
        original.names.values = [1];
        original.pile.Push("x");

        var copy = original.SceneObject.Copy().GetComponent<Holder>()!;
        // Pushed after the copy was made, so a stack shared by the two would show "y" in the copy.
        original.pile.Push("y");
        Assert.Equal(1, copy.names["a"]);
        Assert.Equal(["x"], copy.pile);
    }
}
