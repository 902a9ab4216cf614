namespace Orvane.Query;

/// What is wrong with a sequence that is asked for one element.
static class Errors
{
    public static Exception NoElements() =>
        new InvalidOperationException("Source sequence doesn't contain any elements.");

    public static Exception ManyElements() =>
        new InvalidOperationException("Source sequence contains more than one element.");

    public static Exception NoMatch() => new InvalidOperationException("Sequence contains no matching element");

    public static Exception ManyMatches() =>
        new InvalidOperationException("Sequence contains more than one matching element");
}
