/*
 * Calls the program's entry point inside the test process and compares its exit code and what it
 * wrote to the error output, trimmed, with the expected line.
 */
using System.Reflection;

namespace Lavafall.App.Tests;

/// What scripts rely on: the exit code, and one line that tells what went wrong.
public sealed class CommandLineTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
    readonly TextWriter console = Console.Error;

    public void Dispose()
    {
        // The error output belongs to the whole process, so it is put back for the tests that
        // follow.
        Console.SetError(console);
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    [InlineData(2, "--data needs a value; --help shows how.", "--data", "")]
    [InlineData(2, "--screenshot needs a value; --help shows how.", "--screenshot")]
    [InlineData(2, "There is no option --lvl; --help lists them.", "--lvl", "3")]
    [InlineData(1, "No space left on device : '/dev/full'", "--no-window", "--level", "2", "--screenshot", "/dev/full")]
    public void A_failure_is_one_line_and_an_exit_code(int code, string line, params string[] words)
    {
        var told = new StringWriter();
        Console.SetError(told);
        var program = Assembly.Load("Lavafall").EntryPoint!;
        // Only the run that gets past its options needs a folder; more words after a last
        // `--screenshot` would spoil the missing value.
        if (code == 1) words = [.. words, "--data", folder];
        Assert.Equal((code, line), (program.Invoke(null, [words]), told.ToString().Trim()));
    }
}
