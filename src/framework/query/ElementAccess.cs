namespace Orvane.Query;

/// Pick one element: the first, the last or the only one. Where there is none, the plain operators raise an
/// error and the OrDefault operators return the default value.
public static partial class L
{
    public static T First<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty()[0];
    public static T First<T>(this List<T> source) => Read(source).NotEmpty()[0];
    public static T First<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).First(Call(predicate));
    public static T First<T>(this List<T> source, Func<T, bool> predicate) => Read(source).First(Call(predicate));

    public static T? FirstOrDefault<T>(this ReadOnlySpan<T> source) => Read(source).AtOrDefault(0);
    public static T? FirstOrDefault<T>(this List<T> source) => Read(source).AtOrDefault(0);
    public static T? FirstOrDefault<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).FirstOrDefault(Call(predicate));
    public static T? FirstOrDefault<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).FirstOrDefault(Call(predicate));

    public static T Last<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty()[^1];
    public static T Last<T>(this List<T> source) => Read(source).NotEmpty()[^1];
    public static T Last<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Last(Call(predicate));
    public static T Last<T>(this List<T> source, Func<T, bool> predicate) => Read(source).Last(Call(predicate));

    public static T? LastOrDefault<T>(this ReadOnlySpan<T> source) => Read(source).AtOrDefault(source.Length - 1);
    public static T? LastOrDefault<T>(this List<T> source) => Read(source).AtOrDefault(source.Count - 1);
    public static T? LastOrDefault<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).LastOrDefault(Call(predicate));
    public static T? LastOrDefault<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).LastOrDefault(Call(predicate));

    public static T Single<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty().AtMostOne()[0];
    public static T Single<T>(this List<T> source) => Read(source).NotEmpty().AtMostOne()[0];
    public static T Single<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).Single(Call(predicate));
    public static T Single<T>(this List<T> source, Func<T, bool> predicate) => Read(source).Single(Call(predicate));

    public static T? SingleOrDefault<T>(this ReadOnlySpan<T> source) => Read(source).AtMostOne().AtOrDefault(0);
    public static T? SingleOrDefault<T>(this List<T> source) => Read(source).AtMostOne().AtOrDefault(0);
    public static T? SingleOrDefault<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).SingleOrDefault(Call(predicate));
    public static T? SingleOrDefault<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).SingleOrDefault(Call(predicate));
}

readonly ref partial struct Elements<TReader, T>
{
    public T First(Plain<T, bool> predicate) => Match(Find(predicate));
    public T? FirstOrDefault(Plain<T, bool> predicate) => AtOrDefault(Find(predicate));
    public T Last(Plain<T, bool> predicate) => Match(FindLast(predicate));
    public T? LastOrDefault(Plain<T, bool> predicate) => AtOrDefault(FindLast(predicate));
    public T Single(Plain<T, bool> predicate) => Match(FindOnly(predicate));
    public T? SingleOrDefault(Plain<T, bool> predicate) => AtOrDefault(FindOnly(predicate));

    public Elements<TReader, T> AtMostOne() => Length <= 1 ? this : throw Errors.ManyElements();

    public T? AtOrDefault(int position) => position >= 0 && position < Length ? this[position] : default;

    T Match(int position) => position >= 0 ? this[position] : throw Errors.NoMatch();

    int FindLast(Plain<T, bool> predicate)
    {
        for (var i = Length - 1; i >= 0; i--)
            if (predicate.Invoke(this[i], i)) return i;
        return -1;
    }

    int FindOnly(Plain<T, bool> predicate)
    {
        var match = Find(predicate);
        return match < 0 || Find(predicate, match + 1) < 0 ? match : throw Errors.ManyMatches();
    }
}
