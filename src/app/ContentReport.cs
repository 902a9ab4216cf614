using Lavafall.Engine;

namespace Lavafall.Program;

/// Answers `--check-content`: every mistake in the content files, and 1 when there is one.
static class ContentReport
{
    internal static int Print(string folder)
    {
        var mistakes = Content.CheckAll(folder);
        foreach (var mistake in mistakes) Console.Error.WriteLine(mistake);
        Console.WriteLine(mistakes.Count == 0 ? "The content is sound." : $"{mistakes.Count} mistakes.");
        return mistakes.Count == 0 ? 0 : 1;
    }
}
