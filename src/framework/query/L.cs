using System.Runtime.CompilerServices;

namespace Orvane.Query;

/// The sequence operators of the framework and the game: search, filter, project, add up, order and cut
/// arrays, lists and spans. Every operator does its work before it returns and gives back a new sequence
/// (a list for a list, an array for an array or a span). Only Distinct waits until it is walked, and only
/// the operators ending in Origin change their receiver.
///
/// An array converts to a span by itself, so the span form of an operator mostly is its array form as well.
/// The body of an overload names its checks in the order in which they are made.
public static partial class L
{
    static Elements<T> Read<T>(
        ReadOnlySpan<T> source, [CallerArgumentExpression(nameof(source))] string name = "") =>
        // The span of a missing array has no storage; that of an empty array has.
        source == default ? throw new ArgumentNullException(name) : new(source);

    static Elements<T> Read<T>(List<T> source, [CallerArgumentExpression(nameof(source))] string name = "") =>
        new(Require(source, name));

    static Plain<T, TResult> Call<T, TResult>(
        Func<T, TResult> callback, [CallerArgumentExpression(nameof(callback))] string name = "") =>
        new(Require(callback, name));

    static Indexed<T, TResult> Call<T, TResult>(
        Func<T, int, TResult> callback, [CallerArgumentExpression(nameof(callback))] string name = "") =>
        new(Require(callback, name));

    static T Require<T>(T argument, [CallerArgumentExpression(nameof(argument))] string name = "") where T : class =>
        argument ?? throw new ArgumentNullException(name);
}
