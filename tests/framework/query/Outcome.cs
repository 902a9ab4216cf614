namespace Lavafall.Framework.Tests.Query;

/// What a call gave: its result, or its error as "Type: parameter" or "Type: message".
static class Outcome
{
    public static object? Of(Func<object?> call)
    {
        try
        {
            return call();
        }
        catch (ArgumentException error)
        {
            return $"{error.GetType().Name}: {error.ParamName}";
        }
        catch (Exception error)
        {
            return $"{error.GetType().Name}: {error.Message}";
        }
    }

    /// One row of a table: an operator gives the same on an array and on a list of the same elements.
    public static void Is<T>(object? expected, T[]? source, Func<T[], object?> onArray, Func<List<T>, object?> onList)
    {
        Assert.Equal(expected, Of(() => onArray(source!)));
        Assert.Equal(expected, Of(() => onList(source == null ? null! : [.. source])));
    }
}
