using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The folder in which finished books stay from one start to the next. Each has a file named after it and after what it was
/// made from, so that a changed picture makes a new one.
sealed class ArtCache(string folder)
{
    const string End = ".art";
    readonly Lazy<HashSet<string>> found = new(() => Find(folder));

    /// The disk is full, or nobody may write here. That costs time at the next start, nothing else.
    internal bool IsClosed { get; private set; }

    /// A checkout keeps its cache with it; an installed game uses the player's cache folder.
    internal static ArtCache Of(string artFolder)
    {
        for (var folder = Directory.GetParent(artFolder); folder != null; folder = folder.Parent)
            if (Path.Exists(Path.Combine(folder.FullName, ".git")))
                return new(Path.Combine(folder.FullName, ".cache", "art"));
        return new(Path.Combine(CacheFolder.Path, "Lavafall", "art"));
    }

    internal string PathOf(ArtSource source) => Path.Combine(folder, $"{Start(source.Book)}{source.Key}{End}");

    static string Start(string book) => book.Replace('/', '_') + "-";

    /// The book was here when the game started, perhaps made from older files.
    internal bool Had(string book) => found.Value.Contains(Start(book));

    static HashSet<string> Find(string folder)
    {
        var starts = new HashSet<string>();
        if (Directory.Exists(folder))
            foreach (var file in Directory.GetFiles(folder, "*" + End))
                starts.Add(Path.GetFileName(file)[..^Math.Min(ArtSource.KeyLength + End.Length, Path.GetFileName(file).Length)]);
        return starts;
    }

    internal static ArtBook? Load(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            return ArtBook.Load(path);
        }
        catch (Exception problem) when (problem is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The art cache {path} can't be read and is made anew: {problem.Message}");
            return null;
        }
    }

    internal void Keep(SKData packed, ArtSource source)
    {
        if (IsClosed) return;
        try
        {
            var path = PathOf(source);
            ArtBook.Save(packed, path);
            // Older ones, and what a killed game left unfinished long ago: another game may be writing the same book
            // right now. Books whose names go on after the same start stay.
            var longAgo = File.GetLastWriteTimeUtc(path).AddHours(-1);
            var nameEnd = path.Length - End.Length;
            foreach (var old in Directory.GetFiles(folder, $"{Start(source.Book)}*{End}*"))
                if (old != path && old.Length > nameEnd && old.AsSpan(nameEnd).StartsWith(End)
                    && (old.EndsWith(End, StringComparison.Ordinal) || File.GetLastWriteTimeUtc(old) < longAgo))
                    File.Delete(old);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            IsClosed = true;
            Console.Error.WriteLine($"The art cache {folder} can't be written, so the next start will be slow too: "
                + problem.Message);
        }
    }
}
