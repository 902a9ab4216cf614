namespace Orvane.UI;

static class KeyLines
{
    /// A player key on two lines of three groups, as it fits a panel.
    internal static string Of(string key) => key.Insert(key.Length / 2 + 1, "\n");
}
