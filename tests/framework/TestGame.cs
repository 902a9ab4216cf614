using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests;

/// A running game with the framework started, on content files that a test writes down. `Errors` and `Warnings` hold
/// what was logged.
sealed class TestGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-").FullName;
    readonly string content;
    internal readonly List<string> Errors = [];
    internal readonly List<string> Warnings = [];

    internal TestGame(params (string Name, string Json)[] files) : this(null, files) { }

    /// On the game's own content, for tests that need its figures and effects.
    internal static TestGame OnGameContent() => new(Checkout.Content, []);

    TestGame(string? content, (string Name, string Json)[] files)
    {
        foreach (var (name, json) in files)
        {
            var file = Path.Combine(folder, Path.HasExtension(name) ? name : name + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, json);
        }
        this.content = content ?? folder;
        Start();
    }

    internal Runtime Runtime { get; private set; } = null!;

    /// Ends the game as a player would, and starts it again with what it has saved.
    internal void Restart()
    {
        Runtime.Dispose();
        Start();
    }

    void Start()
    {
        Runtime = new(new() { ContentFolder = content, DataFolder = Path.Combine(folder, "saves") });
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

    public void Dispose()
    {
        Runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
