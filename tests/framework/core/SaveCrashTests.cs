/*
 * Proves that saved progress survives the death of the process, by running this test assembly as a
 * second process and ending it from outside. Start launches the child, whose Main picks the
 * operation from the arguments, and the child tells its progress through standard output. The
 * parent holds a SaveFolder on the same folder, so that it can load what the child left there and
 * compare it with what the child reported.
 */
using System.Diagnostics;
using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

public class SaveCrashTests
{
    const int Kills = 30;
    const int Entries = 200;

    /// The process that the tests end.
    static void Main(string[] args)
    {
        if (args[1] == nameof(SaveWithoutPause)) SaveWithoutPause(args[0]);
        else PlayInWindow(args[0]);
    }

    /// Saves one number under every key again and again, and says so each time.
    static void SaveWithoutPause(string folder)
    {
        using var game = SaveFolder.NewGame(folder);
        App.Init();
        // Goes on from the number on disk, so that it keeps growing over all the kills.
        for (var number = Data.Load("0", 0) + 1; ; number++)
        {
            for (var i = 0; i < Entries; i++) Data.Save($"{i}", number);
            // Between 0 and 240,000 letters, so that the file grows and shrinks from save to save.
            Data.Save("ballast", new string('x', number % 7 * 40_000));
            Data.SaveAll();
            Console.WriteLine(number);
        }
    }

    /// A game with progress that has not been written yet.
    static void PlayInWindow(string folder)
    {
        using var game = new Runtime(new()
        {
            ContentFolder = Checkout.Content, DataFolder = folder, Picture = PictureMode.Window,
        });
        App.Init();
        Data.Save("coins", 150);
        // Printed by a timer, so the line proves that the loop is already running.
        App.Delay(0.1f, () => Console.WriteLine("playing"));
        WindowLoop.Run(game);
    }

    [Fact]
    public void Killed_at_any_moment_the_game_keeps_its_last_save()
    {
        using var folder = new SaveFolder();
        var random = new Random(1);
        for (var kill = 0; kill < Kills; kill++)
        {
            var confirmed = SaveUntilKilled(folder.Path, random.Next(40));
            Data.LoadAll();

            var found = Data.Load("0", 0);
            // One more than confirmed is right too: the kill can fall between SaveAll and the line
            // that reports it.
            Assert.InRange(found, confirmed, confirmed + 1);
            for (var i = 1; i < Entries; i++) Assert.Equal(found, Data.Load($"{i}", 0));
        }
        Assert.Empty(folder.Errors);
    }

    [Fact]
    public void End_of_the_desktop_session_saves_the_game()
    {
        using var folder = new SaveFolder();
        using var player = Start(nameof(PlayInWindow), folder.Path);
        while (player.StandardOutput.ReadLine() is { } line && line != "playing") { }
        // Process.Kill would leave the game no chance to save; TERM can be handled.
        Process.Start("sh", $"-c \"kill -TERM {player.Id}\"").WaitForExit();
        player.WaitForExit();
        Data.LoadAll();
        Assert.Equal((0, 150), (player.ExitCode, Data.Load("coins", 0)));
    }

    /// The number of the last save that the process reported as done.
    static int SaveUntilKilled(string folder, int milliseconds)
    {
        using var writer = Start(nameof(SaveWithoutPause), folder);
        // Waiting for one line guarantees a confirmed save, however short the delay is.
        var first = writer.StandardOutput.ReadLine();
        Thread.Sleep(milliseconds);
        writer.Kill();
        var lines = (first + "\n" + writer.StandardOutput.ReadToEnd()).Split('\n');
        writer.WaitForExit();
        // "5\n6\n" and "5\n6\n7" both give 6.
        return int.Parse(lines[^2]); // what follows the last line end may be cut off
    }

    static Process Start(string operation, string folder) =>
        Process.Start(new ProcessStartInfo(Environment.ProcessPath!)
        {
            ArgumentList = { "exec", typeof(SaveCrashTests).Assembly.Location, folder, operation },
            Environment = { ["SDL_VIDEO_DRIVER"] = "offscreen", ["SDL_AUDIO_DRIVER"] = "dummy" },
            RedirectStandardOutput = true,
        })!;
}
