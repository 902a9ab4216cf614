/*
 * Pins down the order, enumeration and copying of PriorityList and the order in which
 * PriorityQueue gives up its items. In both the lowest number comes first, and equal numbers keep
 * the order in which they were added. Error messages are compared word for word, so a change of
 * wording fails here too.
 */
using System.Collections;
using Orvane.ExLib;

namespace Lavafall.Framework.Tests.Helpers;

public class PriorityTests
{
    [Fact]
    public void Equal_priorities_keep_their_order()
    {
        var list = new PriorityList<string>();
        // int.MinValue would trip a comparison by subtraction: int.MinValue - 5 overflows to a
        // large positive number and would sort this "x" last.
        foreach (var (item, priority) in ((string, int)[])[("x", 5), ("y", 1), ("z", 5), ("w", 3), ("x", int.MinValue)])
            list.Add(item, priority);
        Assert.Equal(["x", "y", "w", "x", "z"], list);
        // Remove takes the first match in list order, the "x" added last, and leaves the one with
        // priority 5 for the next call.
        Assert.True(list.Remove("x"));
        Assert.Equal(["y", "w", "x", "z"], list);
        Assert.True(list.Remove("x"));
        Assert.False(list.Remove("x"));
    }

    [Fact]
    public void Lowest_priority_leaves_first()
    {
        var queue = new PriorityQueue<char>();
        foreach (var (item, priority) in ((char, int)[])[('a', 2), ('b', 1), ('c', 2), ('d', 1)])
            queue.Enqueue(item, priority);
        Assert.Equal('b', queue.Peek());
        Assert.Equal("bdac", string.Concat(queue.Dequeue(), queue.Dequeue(), queue.Dequeue(), queue.Dequeue()));
        Assert.Equal("Dequeue can not be called when the queue is empty.",
            Assert.Throws<InvalidOperationException>(() => queue.Dequeue()).Message);
    }

    [Fact]
    public void Only_changes_after_the_first_step_end_an_enumeration()
    {
        var list = new PriorityList<int>();
        // Made while the list is empty, yet its first step finds the item added since: the watch
        // for changes begins with the first MoveNext.
        using var steps = list.GetEnumerator();
        list.Add(1, 0);
        Assert.True(steps.MoveNext());
        list.Add(2, 0);
        Assert.Equal("Collection was modified; enumeration operation may not execute.",
            Assert.Throws<InvalidOperationException>(() => steps.MoveNext()).Message);
    }

    /// <summary>
    /// The index -1 in the first rows shows that null and rank are judged before the index. Two
    /// items don't fit from index 2 of 3. An IComparable array works because a boxed int is one;
    /// the empty message marks this success.
    /// </summary>
    public static TheoryData<Array?, int, string> BadTargets => new()
    {
        { null, -1, "Value cannot be null. (Parameter 'array')" },
        { new int[2, 2], -1, "array has invalid rank." },
        { new int[3], 2, "array does not have enough space." },
        { new string[3], 0, "Type of the array element is invalid." },
        { new IComparable[3], 0, "" },
    };

    [Theory, MemberData(nameof(BadTargets))]
    public void Copy_checks_its_target(Array? target, int index, string message)
    {
        var list = new PriorityList<int>();
        list.Add(7, 1);
        list.Add(8, 0);
        void Copy() => ((ICollection)list).CopyTo(target!, index);
        if (message == "") Copy();
        else Assert.Equal(message, Assert.ThrowsAny<ArgumentException>(Copy).Message);

        var objects = new object[3];
        ((ICollection)list).CopyTo(objects, 1);
        // Slot 0 lies before the start index and stays untouched; 8 precedes 7 because its
        // priority is 0.
        Assert.Equal([null!, 8, 7], objects);
    }
}
