namespace Quenbys.Analytics.Tests;

/// A folder of a test's own. It can fail like a disk that has gone, and come back.
sealed class TestFolder : IDisposable
{
    readonly string top = Directory.CreateTempSubdirectory("realtime-").FullName;

    internal string Path => System.IO.Path.Combine(top, "events");

    internal string this[string name] => System.IO.Path.Combine(Path, name);

    internal string[] Names
    {
        get
        {
            var names = Array.ConvertAll(Directory.GetFiles(Path), path => System.IO.Path.GetFileName(path)!);
            Array.Sort(names, StringComparer.Ordinal);
            return names;
        }
    }

    internal bool Fails
    {
        set
        {
            if (value) Directory.Move(Path, Path + ".gone");
            else Directory.Move(Path + ".gone", Path);
        }
    }

    public void Dispose() => Directory.Delete(top, recursive: true);
}
