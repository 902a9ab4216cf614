using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Assets;

/// A running game with a few shared assets and templates, written for one test.
sealed class AssetGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("lavafall-assets-").FullName;

    internal AssetGame(string assets, params (string Name, string Json)[] templates)
    {
        File.WriteAllText(Path.Combine(folder, "assets.json"), assets);
        foreach (var (name, json) in templates) File.WriteAllText(Path.Combine(folder, name + ".json"), json);
        Start();
    }

    internal Runtime Game { get; private set; } = null!;

    /// Ends the game as a player would, and starts it again with what it has saved.
    internal void Restart()
    {
        Game.Dispose();
        Start();
    }

    void Start()
    {
        Game = new(new() { ContentFolder = folder, DataFolder = folder });
        App.Init();
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

/// Writes down what it is told.
class Witness : Component
{
    public readonly List<string> Heard = [];

    public void Hear() => Heard.Add("called");
    public void HearNumber(int number) => Heard.Add($"number {number}");
    public void HearText(string text) => Heard.Add(text);
    public void Follow(ScriptableEventInt channel, string name) => channel.OnRaised += number => Heard.Add(name + number);
}
