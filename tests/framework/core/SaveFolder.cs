using Orvane;

namespace Lavafall.Framework.Tests.Core;

/// The save store on an empty folder of its own, with what it reported.
sealed class SaveFolder : IDisposable
{
    public readonly string Path = Directory.CreateTempSubdirectory("lavafall-save-").FullName;
    public readonly List<string> Reports = [];

    readonly string _folderBefore = Data.Folder;
    readonly Action<string> _reportBefore = Data.Report;

    public SaveFolder()
    {
        Data.Close();
        Data.Folder = Path;
        Data.Report = Reports.Add;
    }

    public string File(string name) => System.IO.Path.Combine(Path, name);

    public string Text(string name) => System.IO.File.ReadAllText(File(name));

    /// The next start of the game on the same folder.
    public void Restart()
    {
        Data.Close();
        Data.Init();
    }

    public void Dispose()
    {
        Data.Close();
        Data.Folder = _folderBefore;
        Data.Report = _reportBefore;
        Directory.Delete(Path, recursive: true);
    }
}
