/*
 * Every operator exists for spans and for lists, and both wrap their source with Read so that the
 * rules live once, in Elements. Operators without a predicate check the length and index directly;
 * those with one go through TryFind, TryFindLast or TryFindOnly. The search reports only whether
 * there was a match, and the operator turns a miss into an error or a default. More than one
 * candidate is an error in both forms of Single.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane.Query;

/// Pick one element: the first, the last or the only one. Where there is none, the plain operators raise an
/// error and the OrDefault operators return the default value.
public static partial class L
{
    public static T First<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty()[0];
    public static T First<T>(this List<T> source) => Read(source).NotEmpty()[0];
    public static T First<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFind(Require(predicate), out var match) ? match : throw Errors.NoMatch();
    public static T First<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFind(Require(predicate), out var match) ? match : throw Errors.NoMatch();

    /// <summary>
    /// For a value type the default can't be told from a real element: an empty list of ints and
    /// one that starts with 0 both give 0.
    /// </summary>
    public static T? FirstOrDefault<T>(this ReadOnlySpan<T> source) => Read(source).AtOrDefault(0);
    public static T? FirstOrDefault<T>(this List<T> source) => Read(source).AtOrDefault(0);
    public static T? FirstOrDefault<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFind(Require(predicate), out var match) ? match : default;
    public static T? FirstOrDefault<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFind(Require(predicate), out var match) ? match : default;

    public static T Last<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty()[^1];
    public static T Last<T>(this List<T> source) => Read(source).NotEmpty()[^1];
    /// <summary>
    /// Searches from the end, so the predicate sees the elements in reverse and not those before
    /// the match: with 1, 2, 3, 4 and x &lt; 3 it is asked about 4, 3 and 2.
    /// </summary>
    public static T Last<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindLast(Require(predicate), out var match) ? match : throw Errors.NoMatch();
    public static T Last<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindLast(Require(predicate), out var match) ? match : throw Errors.NoMatch();

    /// <summary>
    /// An empty source asks for position -1, which AtOrDefault answers with the default.
    /// </summary>
    public static T? LastOrDefault<T>(this ReadOnlySpan<T> source) => Read(source).AtOrDefault(source.Length - 1);
    public static T? LastOrDefault<T>(this List<T> source) => Read(source).AtOrDefault(source.Count - 1);
    public static T? LastOrDefault<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindLast(Require(predicate), out var match) ? match : default;
    public static T? LastOrDefault<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindLast(Require(predicate), out var match) ? match : default;

    /// <summary>
    /// Two checks, so that none and too many raise different errors; after both, position 0 is the
    /// only one.
    /// </summary>
    public static T Single<T>(this ReadOnlySpan<T> source) => Read(source).NotEmpty().AtMostOne()[0];
    public static T Single<T>(this List<T> source) => Read(source).NotEmpty().AtMostOne()[0];
    /// <summary>
    /// A false answer can only mean no match here, as TryFindOnly itself raises the error for a
    /// second one.
    /// </summary>
    public static T Single<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindOnly(Require(predicate), out var match) ? match : throw Errors.NoMatch();
    public static T Single<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindOnly(Require(predicate), out var match) ? match : throw Errors.NoMatch();

    /// <summary>
    /// Only an empty source is forgiven: two elements raise an error here as well.
    /// </summary>
    public static T? SingleOrDefault<T>(this ReadOnlySpan<T> source) => Read(source).AtMostOne().AtOrDefault(0);
    public static T? SingleOrDefault<T>(this List<T> source) => Read(source).AtMostOne().AtOrDefault(0);
    /// <summary>
    /// The default stands for no match; a second match still raises an error.
    /// </summary>
    public static T? SingleOrDefault<T>(this ReadOnlySpan<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindOnly(Require(predicate), out var match) ? match : default;
    public static T? SingleOrDefault<T>(this List<T> source, Func<T, bool> predicate) =>
        Read(source).TryFindOnly(Require(predicate), out var match) ? match : default;
}

readonly ref partial struct Elements<T>
{
    /// <summary>
    /// Returns the elements themselves, so that checks can be chained before the access. An empty
    /// sequence passes.
    /// </summary>
    public Elements<T> AtMostOne() => Length <= 1 ? this : throw Errors.ManyElements();

    /// <summary>
    /// The lower bound matters as much as the upper one, because LastOrDefault passes -1 for an
    /// empty source.
    /// </summary>
    public T? AtOrDefault(int position) => position >= 0 && position < Length ? this[position] : default;

    public bool TryFindLast(Func<T, bool> predicate, [MaybeNullWhen(false)] out T match)
    {
        for (var i = Length - 1; i >= 0; i--)
        {
            match = this[i];
            if (predicate(match)) return true;
        }
        // The loop leaves the last rejected element in match, so it is cleared before the miss is
        // reported.
        match = default;
        return false;
    }

    /// <summary>
    /// Goes on after the first match, since only the rest can show that it is the only one, and
    /// stops at the second. For even numbers in 1, 4, 6, 8 it keeps 4, raises the error at 6 and
    /// does not test 8. A single match thus costs a walk through the whole source.
    /// </summary>
    public bool TryFindOnly(Func<T, bool> predicate, [MaybeNullWhen(false)] out T match)
    {
        var found = false;
        match = default;
        for (var i = 0; i < Length; i++)
        {
            // Held apart from match until the predicate accepts it, so later rejected elements
            // can't overwrite the one found.
            var element = this[i];
            if (!predicate(element)) continue;
            if (found) throw Errors.ManyMatches();
            match = element;
            found = true;
        }
        return found;
    }
}
