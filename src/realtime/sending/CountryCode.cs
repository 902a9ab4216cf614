namespace Quenbys.Analytics;

static class CountryCode
{
    internal const string Unknown = "__";

    /// The code itself when it is two capital letters, else none.
    internal static string? ValidCountryCode(string? value) =>
        value is [>= 'A' and <= 'Z', >= 'A' and <= 'Z'] ? value : null;
}
