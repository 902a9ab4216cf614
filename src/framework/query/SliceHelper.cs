namespace Orvane.Query;

public static class SliceHelper
{
    /// A view on part of the array, not a copy.
    public static Span<T> Slice<T>(T[] array, int start, int len) => new(array, start, len);
}
