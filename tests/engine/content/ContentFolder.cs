namespace Lavafall.Engine.Tests;

/// A small content folder on disk and a game that runs on it.
sealed class ContentFolder : IDisposable
{
    readonly string path = Directory.CreateTempSubdirectory("lavafall-content-").FullName;
    Runtime? game;

    internal string Path => path;

    internal ContentFolder With(string name, string json)
    {
        var file = System.IO.Path.Combine(path, name + ".json");
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        File.WriteAllText(file, json);
        return this;
    }

    /// Starts the game; files must be written before. It begins with making the first ones.
    internal Runtime Run(params string[] first) =>
        game ??= new(new RuntimeOptions { ContentFolder = path, DataFolder = path, FirstContent = first });

    /// The only mistake in all files.
    internal string OnlyMistake() => Assert.Single(Content.CheckAll(path)).ToString();

    public void Dispose()
    {
        game?.Dispose();
        Directory.Delete(path, recursive: true);
    }
}
