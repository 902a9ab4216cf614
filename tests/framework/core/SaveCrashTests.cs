using System.Diagnostics;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class SaveCrashTests
{
    const int Kills = 30;
    const int Entries = 200;

    /// The process that gets killed: saves without a pause, each time one number under every key, and says so.
    static void Main(string[] args)
    {
        using var game = SaveFolder.NewGame(args[0]);
        App.Init();
        for (var number = Data.Load("0", 0) + 1; ; number++)
        {
            for (var i = 0; i < Entries; i++) Data.Save($"{i}", number);
            Data.Save("ballast", new string('x', number % 7 * 40_000));
            Data.SaveAll();
            Console.WriteLine(number);
        }
    }

    [Fact]
    public void KilledAtAnyMomentTheGameKeepsItsLastSave()
    {
        using var folder = new SaveFolder();
        var random = new Random(1);
        for (var kill = 0; kill < Kills; kill++)
        {
            var confirmed = SaveUntilKilled(folder.Path, random.Next(40));
            Data.LoadAll();

            var found = Data.Load("0", 0);
            Assert.InRange(found, confirmed, confirmed + 1);
            for (var i = 1; i < Entries; i++) Assert.Equal(found, Data.Load($"{i}", 0));
        }
        Assert.Empty(folder.Errors);
    }

    /// The number of the last save that the process reported as done.
    static int SaveUntilKilled(string folder, int milliseconds)
    {
        using var writer = Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            ArgumentList = { "exec", typeof(SaveCrashTests).Assembly.Location, folder },
            RedirectStandardOutput = true,
        })!;
        var first = writer.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        writer.Kill();
        var lines = (first + "\n" + writer.StandardOutput.ReadToEnd()).Split('\n');
        writer.WaitForExit();
        return int.Parse(lines[^2]); // what follows the last line end may be cut off
    }
}
