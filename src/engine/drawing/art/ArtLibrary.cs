using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// All pictures of the game by name. They are kept as SVG files, baked at the first start into a cache folder, and
/// read from there until a file changes. `Prepare` does this for a whole screen at once behind a loading picture;
/// a picture nobody prepared is fetched when it is asked for.
public sealed class ArtLibrary : IDisposable
{
    /// Change it when the way of baking changes, so that no old picture is used.
    const int BakeVersion = 8;

    readonly string root, cache;
    readonly Bakery? bakery;
    readonly ConcurrentDictionary<string, Lazy<ArtBook>> books = [];
    readonly ConcurrentDictionary<string, Sprite> sprites = [];

    /// The folder of the art kit ("content/art"), and where to keep what was made from it.
    public ArtLibrary(string folder, string? cacheFolder = null, Bakery? bakery = null)
    {
        this.bakery = bakery;
        root = Path.GetFullPath(folder);
        if (!Directory.Exists(root)) throw new DirectoryNotFoundException($"The art folder {root} does not exist");
        cache = cacheFolder ?? DefaultCache(root);
    }

    /// Books made from their SVG files since the library was opened: 0 when the cache held everything.
    public int BakedBooks => bakedBooks;
    int bakedBooks;

    /// Of all books that have been opened.
    internal IEnumerable<Sheet> Sheets
    {
        get
        {
            foreach (var (_, book) in books)
                if (book.IsValueCreated)
                    foreach (var sheet in book.Value.Sheets) yield return sheet;
        }
    }

    volatile bool isClosed, cannotKeep;

    /// The picture of this name, for example "pieces/pin-normal", or one of its parts: "pieces/counting-box/front".
    public Sprite Sprite(string name)
    {
        if (sprites.TryGetValue(name, out var sprite)) return sprite;
        if (BookOf(name) is { } book) Open(book);
        return sprites.TryGetValue(name, out sprite) ? sprite : throw Missing(name);
    }

    /// Null while nobody has asked for its book yet.
    internal Sprite? Known(string name) => sprites.GetValueOrDefault(name);

    public bool Has(string name) => sprites.ContainsKey(name) || File.Exists(Path.Combine(root, name + ".svg"));

    /// Loads several pictures or whole folders at the same time: Prepare("pieces", "ui", "rigs/king"). The sheets are
    /// for warming up the graphics device.
    public IReadOnlyCollection<Sheet> Prepare(params IReadOnlyCollection<string> names)
    {
        var wanted = new HashSet<string>();
        foreach (var name in names)
            if (BookOf(name) is { } book) wanted.Add(book);
            else if (Directory.Exists(Path.Combine(root, name)))
                foreach (var file in Files(name)) wanted.Add(BookOf(file)!);
            else throw Missing(name);
        var sheets = new ConcurrentBag<Sheet>();
        SideBySide.Run(wanted, book =>
        {
            foreach (var sheet in Open(book).Sheets) sheets.Add(sheet);
        });
        return sheets;
    }

    /// Bakes what has changed and nobody has asked for yet, one after the other, so that later levels start at once.
    internal void BakeRest()
    {
        foreach (var book in Unopened())
        {
            if (isClosed || cannotKeep) return;
            Bake(book);
        }
        bakery?.Dispose();
    }

    /// All books that nobody has asked for yet.
    internal IReadOnlyCollection<string> Unopened()
    {
        var rest = new HashSet<string>();
        foreach (var file in Files(".")) rest.Add(BookOf(file)!);
        rest.ExceptWith(books.Keys);
        return rest;
    }

    /// Leaves a book in the cache if it isn't there already.
    internal void Bake(string book)
    {
        var source = new Source(this, book);
        if (!File.Exists(source.Kept) && !IsBakedElsewhere(book, source)) Bake(source).Dispose();
    }

    public void Dispose()
    {
        isClosed = true;
        bakery?.Dispose();
        foreach (var book in books.Values)
            if (book.IsValueCreated) book.Value.Dispose();
        books.Clear();
        sprites.Clear();
    }

    /// A folder whose pictures share their sheets, or a single file; nothing when there is neither.
    string? BookOf(string name)
    {
        if (Directory.Exists(Path.Combine(root, name))) return ArtFolder.Of(name).Together ? name : null;
        if (!File.Exists(Path.Combine(root, name + ".svg")))
        {
            var parent = name.LastIndexOf('/');
            return parent < 0 || !File.Exists(Path.Combine(root, name[..parent] + ".svg"))
                ? null
                : BookOf(name[..parent]);
        }
        var folder = name[..Math.Max(name.LastIndexOf('/'), 0)];
        return ArtFolder.Of(folder).Together ? folder : name;
    }

    ArtBook Open(string name) => books.GetOrAdd(name, static (name, library) =>
        new(() => library.LoadOrBake(name)), this).Value;

    ArtBook LoadOrBake(string name)
    {
        var source = new Source(this, name);
        var book = Load(source.Kept) ?? (IsBakedElsewhere(name, source) ? Load(source.Kept) : null) ?? BakeAndLoad(source);
        foreach (var sheet in book.Sheets) sheet.IsSeenClose = source.Folder.IsSeenClose;
        foreach (var sprite in book.Sprites)
        {
            sprites[sprite.Name] = sprite;
            foreach (var part in sprite.Parts) sprites[part.Name] = part;
        }
        return book;
    }

    ArtBook BakeAndLoad(Source source)
    {
        var packed = Bake(source);
        if (Load(source.Kept) is not { } book) return ArtBook.Read(packed, source.Kept);
        packed.Dispose();
        return book;
    }

    bool IsBakedElsewhere(string book, Source source)
    {
        if (bakery == null) return false;
        bakery.Bake(book);
        if (!File.Exists(source.Kept)) return false;
        Interlocked.Increment(ref bakedBooks);
        return true;
    }

    /// The packed book, whether it could be left in the cache or not.
    SKData Bake(Source source)
    {
        Interlocked.Increment(ref bakedBooks);
        using var baked = new BookBaker(source.Folder, new(source.IndexPath)).Bake(source.Files.ConvertAll(
            static file => (file.Name, file.Path, File.ReadAllBytes(file.Path))));
        var packed = baked.Pack();
        Keep(packed, source.Kept, source.KeptStart);
        return packed;
    }

    /// What a book is made from, and where the finished one is kept.
    readonly struct Source
    {
        internal readonly ArtFolder Folder;
        internal readonly string? IndexPath;
        internal readonly List<(string Name, string Path)> Files;
        internal readonly string KeptStart, Kept;

        internal Source(ArtLibrary library, string book)
        {
            var root = library.root;
            var names = Directory.Exists(Path.Combine(root, book)) ? library.Files(book) : [book];
            Folder = ArtFolder.Of(names[0][..Math.Max(names[0].LastIndexOf('/'), 0)]);
            IndexPath = Folder.Index == null ? null : Path.Combine(root, Folder.Path, Folder.Index);
            Files = names.ConvertAll(name => (name, Path.Combine(root, name + ".svg")));
            KeptStart = book.Replace('/', '_') + "-";
            Kept = Path.Combine(library.cache, KeptStart + Key(Files, IndexPath) + ".art");
        }
    }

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

    /// A cache that cannot be written costs time at the next start, nothing else.
    void Keep(SKData book, string path, string start)
    {
        if (cannotKeep) return;
        try
        {
            ArtBook.Save(book, path);
            // Older ones, and what a killed game left unfinished long ago: another game may be writing the same book
            // right now. Books whose names go on after the same start stay.
            var longAgo = File.GetLastWriteTimeUtc(path).AddHours(-1);
            var nameEnd = path.Length - ".art".Length;
            foreach (var old in Directory.GetFiles(cache, start + "*.art*"))
                if (old != path && old.Length > nameEnd && old.AsSpan(nameEnd).StartsWith(".art")
                    && (old.EndsWith(".art", StringComparison.Ordinal) || File.GetLastWriteTimeUtc(old) < longAgo))
                    File.Delete(old);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            cannotKeep = true;
            Console.Error.WriteLine($"The art cache {cache} can't be written, so the next start will be slow too: "
                + problem.Message);
        }
    }

    static string Key(List<(string Name, string Path)> files, string? indexPath)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData([BakeVersion]);
        Span<byte> part = stackalloc byte[8192];               // a thousand files would fill the managed memory
        foreach (var (name, path) in files) Append(path, name, part);
        if (indexPath != null) Append(indexPath, null, part);
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 8));

        void Append(string path, string? name, Span<byte> part)
        {
            using var file = File.OpenHandle(path);
            if (name != null) hash.AppendData(Encoding.UTF8.GetBytes($"{name}:{RandomAccess.GetLength(file)}:"));
            for (long at = 0; RandomAccess.Read(file, part, at) is > 0 and var count; at += count)
                hash.AppendData(part[..count]);
        }
    }

    /// The names of all pictures in a folder and below, in a fixed order.
    List<string> Files(string folder)
    {
        var names = new List<string>();
        foreach (var path in Directory.GetFiles(Path.Combine(root, folder), "*.svg", SearchOption.AllDirectories))
            names.Add(Path.ChangeExtension(Path.GetRelativePath(root, path), null).Replace('\\', '/'));
        names.Sort(StringComparer.Ordinal);
        return names;
    }

    KeyNotFoundException Missing(string name)
    {
        var near = NearestName.Hint(name, [.. Files("."), .. sprites.Keys]);
        return new($"There is no picture \"{name}\" in {root}{near}.");
    }

    /// A checkout keeps its cache with it; an installed game uses the player's cache folder.
    static string DefaultCache(string root)
    {
        for (var folder = Directory.GetParent(root); folder != null; folder = folder.Parent)
            if (Path.Exists(Path.Combine(folder.FullName, ".git")))
                return Path.Combine(folder.FullName, ".cache", "art");
        return Path.Combine(CacheFolder.Path, "Lavafall", "art");
    }
}
