using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

/// A running game with the framework started, on content files that a test writes down. `Errors` and `Warnings` hold
/// what was logged.
sealed class TestGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
    internal readonly List<string> Errors = [];
    internal readonly List<string> Warnings = [];

    internal TestGame(params (string Name, string Json)[] files) : this(false, files) { }

    /// With the game's own content beside the files, for tests that need its figures, sounds and effects.
    internal static TestGame OnGameContent(params (string Name, string Json)[] files) => new(true, files);

    TestGame(bool hasGameContent, (string Name, string Json)[] files)
    {
        if (hasGameContent)
            foreach (var entry in new DirectoryInfo(Checkout.Content).GetFileSystemInfos())
                File.CreateSymbolicLink(Path.Combine(folder, entry.Name), entry.FullName);
        foreach (var (name, json) in files)
        {
            var file = Path.Combine(folder, Path.HasExtension(name) ? name : name + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, json);
        }
        Start();
    }

    internal Runtime Runtime { get; private set; } = null!;

    /// For the save file and whatever else the game keeps.
    internal string DataFolder => Path.Combine(folder, "saves");

    /// Ends the game as a player would, and starts it again with what it has saved.
    internal void Restart()
    {
        Runtime.Dispose();
        Start();
    }

    void Start()
    {
        Runtime = new(new() { ContentFolder = folder, DataFolder = DataFolder });
        Log.Received += (level, text, _) =>
        {
            if (level != LogLevel.Info) (level == LogLevel.Error ? Errors : Warnings).Add(text);
        };
        App.Init();
    }

    /// Whole frames of 1/60 s.
    internal void Frames(int count = 1)
    {
        for (var i = 0; i < count; i++) Runtime.Frame(Clock.FixedStep);
    }

    internal void Run(float seconds) => Frames((int)MathF.Round(seconds * 60));

    internal T Add<T>(string name = "thing") where T : Lavafall.Engine.Component, new() =>
        new SceneObject(name).AddComponent<T>();

    /// Ends the game, and fails when something was logged as an error, or when an event still calls what is gone.
    internal void EndCleanly()
    {
        Dispose();
        Assert.Empty(Errors);
        Assert.Empty(Runtime.StaleSubscribers);
    }

    public void Dispose()
    {
        Runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
