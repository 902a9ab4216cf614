using Lavafall.Engine;

namespace Lavafall.Program;

/// What the command line tells about the content files.
static class ContentReport
{
    /// `--check-content`: every mistake, and 1 when there is one.
    internal static int Print(string folder)
    {
        var mistakes = Content.CheckAll(folder);
        foreach (var mistake in mistakes) Console.Error.WriteLine(mistake);
        Console.WriteLine(mistakes.Count switch
        {
            0 => "The content is sound.",
            1 => "1 mistake.",
            var many => $"{many} mistakes.",
        });
        return mistakes.Count == 0 ? 0 : 1;
    }

    /// `--holders`: who raises a channel, who listens to it, who reads a variable.
    internal static int PrintHolders(string folder, string asset)
    {
        try
        {
            foreach (var holder in Content.Describe(folder, asset)) Console.WriteLine(holder);
            return 0;
        }
        catch (ArgumentException unknown)
        {
            Console.Error.WriteLine(unknown.Message);
            return 1;
        }
    }
}
