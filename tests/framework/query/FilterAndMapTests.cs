/*
 * Checks Filter, Map, their combinations and MapOrigin, which writes its results back into the
 * receiver. The plain cases go through Outcome.Is, which gets the call in two forms, a and l. The
 * later tests call the operators directly, because they depend on the identity of the result or on
 * callbacks that change the source during the walk.
 */
using Orvane.Query;

namespace Lavafall.Framework.Tests.Query;

public class FilterAndMapTests
{
    static readonly string[] fruits = ["fig", "apple", "kiwi"];

    static bool Long(string fruit) => fruit.Length > 3;
    static string At(string fruit, int position) => fruit + position;

    [Fact]
    public void Filters()
    {
        Outcome.Is(new[] { "apple", "kiwi" }, fruits, a => a.Filter(Long), l => l.Filter(Long));
        Outcome.Is(new[] { "fig", "kiwi" }, fruits, a => a.Filter((_, i) => i != 1), l => l.Filter((_, i) => i != 1));
        Outcome.Is(Array.Empty<string>(), Array.Empty<string>(), a => a.Filter(Long), l => l.Filter(Long));
    }

    [Fact]
    public void Gives_back_a_new_sequence_also_when_all_is_kept()
    {
        // A caller may change the result without touching the source, so even a filter that drops
        // nothing must not hand back the same array.
        Assert.NotSame(fruits, fruits.Filter(_ => true));
        Assert.NotSame(fruits, fruits.Skip(0));
        Assert.Equal(fruits, fruits.Filter(_ => true));
    }

    [Fact]
    public void Maps()
    {
        Outcome.Is(new[] { 3, 5, 4 }, fruits, a => a.Map(x => x.Length), l => l.Map(x => x.Length));
        Outcome.Is(new[] { "fig0", "apple1", "kiwi2" }, fruits, a => a.Map(At), l => l.Map(At));
    }

    [Fact]
    public void Filter_map_counts_its_values_and_map_filter_the_elements()
    {
        Outcome.Is(new[] { 5, 4 }, fruits, a => a.FilterMap(Long, x => x.Length),
            l => l.FilterMap(Long, x => x.Length));
        // At gets the position among the accepted values: "apple" is element 1 of the source but
        // becomes "apple0".
        Outcome.Is(new[] { "apple0", "kiwi1" }, fruits, a => a.FilterMap((x, _) => Long(x), At),
            l => l.FilterMap((x, _) => Long(x), At));
        Outcome.Is(new[] { 5 }, fruits, a => a.MapFilter(x => x.Length, n => n > 4),
            l => l.MapFilter(x => x.Length, n => n > 4));
        // Here the position is that of the source element, so "kiwi" keeps 2 although "apple" was
        // dropped before it.
        Outcome.Is(new[] { "fig0", "kiwi2" }, fruits, a => a.MapFilter(At, (_, i) => i != 1),
            l => l.MapFilter(At, (_, i) => i != 1));
    }

    [Fact]
    public void Reports_the_first_missing_callback()
    {
        // With both callbacks missing, the predicate is the one named.
        Outcome.Is("ArgumentNullException: predicate", fruits,
            a => a.FilterMap(null!, (Func<string, int>)null!), l => l.FilterMap(null!, (Func<string, int>)null!));
        Outcome.Is("ArgumentNullException: selector", fruits,
            a => a.FilterMap(Long, (Func<string, int>)null!), l => l.FilterMap(Long, (Func<string, int>)null!));
        // On an empty source the missing selector goes unreported and the result is empty.
        Outcome.Is(Array.Empty<int>(), Array.Empty<string>(),
            a => a.MapFilter(null!, (int _) => true), l => l.MapFilter(null!, (int _) => true));
    }

    [Fact]
    public void Map_origin_changes_its_receiver()
    {
        int[] numbers = [1, 2, 3, 4];
        // The span covers indexes 1 and 2, so 1 and 4 stay as they are.
        numbers.AsSpan(1, 2).MapOrigin(x => x * 10);
        Assert.Equal([1, 20, 30, 4], numbers);
        numbers.MapOrigin((x, i) => x + i);
        Assert.Equal([1, 21, 32, 7], numbers);

        List<int> list = [1, 2];
        list.MapOrigin(x => x * 10);
        list.MapOrigin((x, i) => x + i);
        Assert.Equal([10, 21], list);

        // The object[] variable holds a string[]. A writable Span<object> over such an array
        // throws ArrayTypeMismatchException, so MapOrigin must manage without one.
        object[] texts = new[] { "a", "b" };
        texts.MapOrigin(x => x + "!");
        Assert.Equal(["a!", "b!"], texts);
    }

    [Fact]
    public void Keeps_what_the_predicate_put_in_the_elements_place()
    {
        int[] numbers = [1, 2];
        // The predicate is asked about 1 but puts 10 in its place, and the result holds 10: the
        // element is read again after the predicate accepted it.
        Assert.Equal([10, 20], numbers.Filter(x => (numbers[x - 1] *= 10) > 0));
        Assert.Equal([100, 200], numbers.Filter((_, i) => (numbers[i] *= 10) > 0));
    }

    [Fact]
    public void A_callback_may_change_the_list_that_is_walked()
    {
        List<int> subscribers = [1, 2, 3, 4];
        var called = subscribers.Map(subscriber =>
        {
            // Removing 4 shortens the list during the walk, so Map must heed the new length and
            // end after 3. A foreach over the list would throw here.
            if (subscriber == 2) subscribers.Remove(4);
            return subscriber;
        });
        Assert.Equal([1, 2, 3], called);
    }
}
