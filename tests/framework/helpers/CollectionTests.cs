/*
 * Checks the searches of BinarySearch on sorted arrays, and how MagicLinkedList reuses its nodes
 * and guards its enumerators. The expected indices also fix what a search returns when the key is
 * absent or lies outside the array.
 */
using System.Collections;
using Orvane;

namespace Lavafall.Framework.Tests.Helpers;

public class CollectionTests
{
    /// <summary>
    /// The exact searches give -1 for an absent key. LowerBoundClosest gives the first element not
    /// below the key, or the length if there is none; UpperBoundClosest gives the last one not
    /// above it, or -1. For 25 that is 2 and 1.
    /// </summary>
    [Theory]
    [InlineData(25, -1, 2, -1, 1)]
    [InlineData(35, -1, 3, -1, 2)]
    [InlineData(5, -1, 0, -1, -1)]
    [InlineData(20, 1, 1, 1, 1)]
    public void Bounds_of_tens_twenties_and_thirties(int key, int lower, int lowerClosest, int upper, int upperClosest)
    {
        int[] tens = [10, 20, 30];
        var order = Comparer<int>.Default;
        Assert.Equal(lower, BinarySearch.LowerBound(tens, 0, 3, key, ten => ten, order));
        Assert.Equal(lowerClosest, BinarySearch.LowerBoundClosest(tens, 0, 3, key, ten => ten, order));
        Assert.Equal(upper, BinarySearch.UpperBound(tens, 0, 3, key, ten => ten, order));
        Assert.Equal(upperClosest, BinarySearch.UpperBoundClosest(tens, 0, 3, key, ten => ten, order));
        // Mind the crossing: selectLower: false matches LowerBoundClosest, true matches
        // UpperBoundClosest.
        Assert.Equal(lowerClosest, BinarySearch.FindClosest(tens, 0, 3, key, ten => ten, order, selectLower: false));
        Assert.Equal(upperClosest, BinarySearch.FindClosest(tens, 0, 3, key, ten => ten, order, selectLower: true));
    }

    [Fact]
    public void Equal_keys_have_a_first_and_a_last()
    {
        int[] keys = [1, 2, 2, 2, 3];
        // Any of the three equal keys would match; expected is the middle one. LowerBound and
        // UpperBound find the ends, 1 and 3.
        Assert.Equal(2, BinarySearch.FindFirstIntKey(keys, 2, key => key));
        Assert.Equal(1, BinarySearch.LowerBound(keys, 0, 5, 2, key => key, Comparer<int>.Default));
        Assert.Equal(3, BinarySearch.UpperBound(keys, 0, 5, 2, key => key, Comparer<int>.Default));
    }

    [Fact]
    public void Removed_nodes_are_used_again_in_their_order()
    {
        var list = new MagicLinkedList<int>();
        var first = list.AddLast(1);
        list.AddLast(2);
        list.RemoveFirst();
        // The removed node itself carries the new value, so a node kept from outside may later
        // hold something else.
        Assert.Same(first, list.AddLast(3));
        Assert.Equal([2, 3], list);

        list.Clear();
        // Clear keeps both nodes for later use instead of letting them go.
        Assert.Equal((0, 2), (list.Count, list.CacheNodeCount));
        list.AddFirst(4);
        Assert.Equal([4], list);
        list.RemoveLast();
        Assert.Equal("First is invalid.", Assert.Throws<Exception>(list.RemoveFirst).Message);
    }

    [Fact]
    public void Changed_list_ends_its_enumeration()
    {
        var list = new MagicLinkedList<int> { 1, 2 };
        IEnumerator steps = ((IEnumerable)list).GetEnumerator();
        steps.MoveNext();
        steps.Reset();
        Assert.True(steps.MoveNext());
        Assert.Equal(1, steps.Current);
        // From here on the enumerator is stale, and Reset does not bring it back to life.
        list.Add(3);
        const string Message = "Collection was modified; enumeration operation may not execute.";
        Assert.Equal(Message, Assert.Throws<InvalidOperationException>(() => steps.MoveNext()).Message);
        Assert.Equal(Message, Assert.Throws<InvalidOperationException>(steps.Reset).Message);
    }
}
