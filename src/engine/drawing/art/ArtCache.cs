using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// The folder in which finished books stay from one start to the next. Each has a file named after it and after what it was
/// made from, so that a changed picture makes a new one. A package brings some along, which are only read.
sealed class ArtCache(string folder, string delivered)
{
    const string End = ".art";
    readonly Lazy<HashSet<string>> found = new(() => [.. Find(folder), .. Find(delivered)]);

    /// The disk is full, or nobody may write here. That costs time at the next start, nothing else.
    internal bool IsClosed { get; private set; }

    /// A checkout keeps its cache with it; an installed game uses the player's cache folder.
    internal static string FolderOf(string artFolder)
    {
        for (var folder = Directory.GetParent(artFolder); folder != null; folder = folder.Parent)
            if (Path.Exists(Path.Combine(folder.FullName, ".git")))
                return Path.Combine(folder.FullName, ".cache", "art");
        return Path.Combine(CacheFolder.Path, "Lavafall", "art");
    }

    internal string PathOf(ArtSource source) => Path.Combine(folder, NameOf(source));
    internal string DeliveredPathOf(ArtSource source) => Path.Combine(delivered, NameOf(source));

    static string NameOf(ArtSource source) => $"{Start(source.Book)}{source.Key}{End}";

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

    internal ArtBook? Load(ArtSource source) => Load(PathOf(source)) ?? Load(DeliveredPathOf(source));

    static ArtBook? Load(string path)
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
