/*
 * Starts the game directly in each sample scene, runs it for 300 fixed steps and gathers the
 * errors logged meanwhile. The scenes are found by their files, so a new one is tested without a
 * change here.
 */
using Lavafall.Engine;

namespace Lavafall.Game.Tests;

/// Every sample page opens and runs for some seconds without an error.
public sealed class SampleSceneTests
{
    static string Content
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (!File.Exists(Path.Combine(folder.FullName, "Lavafall.slnx"))) folder = folder.Parent!;
            return Path.Combine(folder.FullName, "content");
        }
    }

    public static TheoryData<string> Names
    {
        get
        {
            var files = Directory.GetFiles(Path.Combine(Content, "scenes", "samples"), "*.json");
            return new(Array.ConvertAll(files, file => Path.GetFileNameWithoutExtension(file)));
        }
    }

    [Theory, MemberData(nameof(Names))]
    public void Sample_runs(string name)
    {
        var errors = new List<string>();
        Log.Received += (level, text, _) =>
        {
            if (level == LogLevel.Error) errors.Add(text);
        };
        // A folder for each scene, so that none begins with the save of another.
        var data = Directory.CreateTempSubdirectory("lavafall-").FullName;
        // The game is closed at the end of this block, before its data folder is deleted.
        using (var game = GameStart.Start(new() { ContentFolder = Content, DataFolder = data }, scene: "samples/" + name))
            for (var i = 0; i < 300; i++) game.Frame(Clock.FixedStep);
        Directory.Delete(data, recursive: true);
        // Asked last, so that errors logged while closing count too and the folder is gone even
        // when this fails.
        Assert.Empty(errors);
    }
}
