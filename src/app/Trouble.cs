/*
 * Reports what has ended the program, first on the error stream and then, where no console shows
 * that stream, in a message window. Watch puts a ProblemLog in place of the error stream; from
 * then on the log field also marks a run that has a window. Tell sorts the exception by type, and
 * Show adds the translated text and the path of the log.
 */
using System.Globalization;
using System.Text.Json;
using Lavafall.Engine;
using Lavafall.Engine.Drawing;

namespace Lavafall.Program;

/// Tells why the game can't go on. Who plays without a console sees a window with it, in his language.
static class Trouble
{
    static ProblemLog? log;

    /// From now on somebody waits for the game's window.
    internal static void Watch(string dataFolder) => Console.SetError(log = new(Console.Error, dataFolder));

    internal static void Tell(Exception problem)
    {
        var isExpected = problem is MissingLibraryException or DisplayException or ContentException or KeyNotFoundException
            or TimeoutException or IOException or InvalidDataException or UnauthorizedAccessException;
        // Written before any window opens: this creates the log file that Show then looks for.
        Console.Error.WriteLine(isExpected
            ? problem.Message
            : $"Lavafall has stopped because of a fault of its own. Please report this:\n{problem}");
        if (problem is AlreadyRunningException { HasComeForward: true }) return;
        if (problem is DisplayException && SystemLibraries.MissingForWindow() is { } missing)
        {
            // Goes only one level deep, as the new problem is no DisplayException.
            Tell(missing);
            return;
        }
        // Missing libraries are shown even without a log, because they are found before Watch is
        // called.
        if (log != null || problem is MissingLibraryException) Show(problem switch
        {
            MissingLibraryException => "text_trouble_library",
            DisplayException => "text_trouble_window",
            AlreadyRunningException => "text_trouble_running",
            ContentException or FileNotFoundException or DirectoryNotFoundException or InvalidDataException => "text_trouble_content",
            _ => "text_trouble_fault",
        }, (problem as MissingLibraryException)?.Command ?? problem.Message);
    }

    internal static void TellNothingIsKept(string folder) => Show("text_trouble_folder", folder);

    static void Show(string text, string details)
    {
        // Looks at the stream of the process itself, which SetError in Watch does not change.
        if (!Console.IsErrorRedirected) return;
        var more = File.Exists(log?.Path) ? $"\n\n{log.Path}" : "";
        MessageWindow.Show("Lavafall", $"{InHisLanguage(text)}\n\n{details}{more}");
    }

    /// There may be no game to ask, nor its content.
    static string InHisLanguage(string name)
    {
        try
        {
            var file = File.ReadAllText(Path.Combine(Folders.Content(), "text", "trouble.json"));
            using var texts = JsonDocument.Parse(file, new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            // Each name given to Show needs an entry in trouble.json, with "en" for languages that
            // have no text.
            var text = texts.RootElement.GetProperty(name);
            return (text.TryGetProperty(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName, out var his)
                ? his : text.GetProperty("en")).GetString()!;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            // Reached too when the content folder is what's missing, so that trouble still gets
            // its window.
            return "Lavafall can't go on.";
        }
    }
}
