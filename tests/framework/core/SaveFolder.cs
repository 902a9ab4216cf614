using Lavafall.Engine;
using Orvane;

namespace Lavafall.Framework.Tests.Core;

/// A running game whose save store works on an empty folder of its own, with the errors it logged.
sealed class SaveFolder : IDisposable
{
    public readonly string Path = Directory.CreateTempSubdirectory("lavafall-save-").FullName;
    public readonly List<string> Errors = [];
    public readonly Runtime Game;

    public SaveFolder()
    {
        Game = NewGame(Path);
        Log.Received += (level, message, _) => { if (level == LogLevel.Error) Errors.Add(message); };
        App.Init();
        Data.DeleteKey(Invariant.FIRST_OPEN_TIMESTAMP_KEY);
    }

    public static Runtime NewGame(string folder) => new(new() { ContentFolder = folder, DataFolder = folder });

    public string File(string name) => System.IO.Path.Combine(Path, name);

    public string Text(string name) => System.IO.File.ReadAllText(File(name));

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(Path, recursive: true);
    }
}
