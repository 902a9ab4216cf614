using System.Runtime.InteropServices;
using System.Text;
using Lavafall.Engine;

namespace Lavafall.Program;

/// What goes wrong is told on the console, which most players don't have. So it also goes into a file beside their progress.
sealed class ProblemLog(TextWriter console, string folder) : TextWriter
{
    const long Enough = 1 << 20;
    bool hasBegun;

    internal string Path { get; } = System.IO.Path.Combine(folder, "problems.log");

    public override Encoding Encoding => console.Encoding;

    public override void Write(char letter) => console.Write(letter);

    public override void WriteLine(string? line)
    {
        console.WriteLine(line);
        try
        {
            if (!hasBegun && new FileInfo(Path) is { Exists: true, Length: > Enough }) File.Delete(Path);
            var head = hasBegun ? "" : $"\n{Calendar.Now:u} {RuntimeInformation.OSDescription}\n";
            File.AppendAllText(Path, $"{head}{line}\n");
            hasBegun = true;
        }
        // The console has it.
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { }
    }
}
