using System.Collections.Concurrent;
using SkiaSharp;

namespace Lavafall.Engine.Drawing;

/// All pictures of the game by name. They are kept as SVG files, baked at the first start into a cache folder, and
/// read from there until a file changes. `Prepare` and `Open` do this for many at once, on any thread; a picture nobody
/// prepared is fetched when its size or place is asked for.
public sealed class ArtLibrary : IDisposable
{
    readonly string root;
    readonly ArtCache cache;
    readonly Bakery? bakery;
    readonly ConcurrentDictionary<string, Lazy<ArtBook>> books = [];
    readonly ConcurrentDictionary<string, Sprite> sprites = [];
    readonly BakingProgress progress = new();
    volatile bool isClosed;

    /// The folder of the art kit ("content/art"), and where to keep what was made from it.
    public ArtLibrary(string folder, string? cacheFolder = null, Bakery? bakery = null)
    {
        this.bakery = bakery;
        Painted = progress.Paint;
        if (bakery != null) bakery.Painted = Painted;
        root = Path.GetFullPath(folder);
        if (!Directory.Exists(root)) throw new DirectoryNotFoundException($"The art folder {root} does not exist");
        cache = new(cacheFolder ?? ArtCache.FolderOf(root), Path.Combine(root, "delivered"));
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

    /// How much has been made, from 0 to 1, of what somebody waits for.
    internal float Progress => progress.Share;

    /// A drawing of some book is done.
    internal Action Painted { get; init; }

    /// The picture of this name, for example "pieces/pin-normal", or one of its parts: "pieces/counting-box/front".
    public Sprite Sprite(string name)
    {
        if (sprites.TryGetValue(name, out var sprite)) return sprite;
        if (BookOf(name) is not { } book) throw Missing(name);
        if (!books.TryGetValue(book, out var open) || !open.IsValueCreated)
            return sprites.GetOrAdd(name, static (name, library) => new(name, library), this);
        return sprites.TryGetValue(name, out sprite) ? sprite : throw Missing(name);
    }

    internal void Describe(Sprite sprite)
    {
        Open(BookOf(sprite.Name)!);
        if (!sprite.IsDescribed) throw Missing(sprite.Name);           // its drawing has no such part
    }

    /// It was baked at an earlier start.
    internal bool IsKept(string name) => cache.Had(BookOf(name)!);

    /// What must be read, or baked, before all of these pictures are known.
    internal HashSet<string> ClosedBooks(IEnumerable<Sprite> pictures)
    {
        var closed = new HashSet<string>();
        foreach (var picture in pictures)
            if (!picture.IsDescribed) closed.Add(BookOf(picture.Name)!);
        return closed;
    }

    /// Null while nobody has asked for its book yet.
    internal Sprite? Known(string name) => sprites.GetValueOrDefault(name) is { IsDescribed: true } sprite ? sprite : null;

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
        return Open(wanted);
    }

    internal IReadOnlyCollection<Sheet> Open(IReadOnlyCollection<string> wanted)
    {
        // All orders before anybody waits for one of them.
        var fresh = new List<string>();
        var drawings = new List<string>();
        foreach (var book in wanted)
            if (!cache.Had(book) && !books.ContainsKey(book))
            {
                fresh.Add(book);
                drawings.AddRange(DrawingsOf(book));
            }
        progress.Begin(drawings);
        try
        {
            if (!cache.IsClosed) bakery?.Bake([.. fresh]);
            var sheets = new ConcurrentBag<Sheet>();
            SideBySide.Run(wanted, book =>
            {
                foreach (var sheet in Open(book).Sheets) sheets.Add(sheet);
            });
            return sheets;
        }
        finally { progress.End(); }
    }

    /// For a package: leaves the pictures that have been asked for in the art kit itself.
    internal void Deliver() => SideBySide.Run<string>([.. books.Keys], name =>
    {
        using var packed = Open(name).Pack(travels: true);
        ArtBook.Save(packed, cache.DeliveredPathOf(SourceOf(name)));
    });

    /// Bakes what isn't in the cache, one after the other, so that later levels start at once. Also what a package has
    /// brought along: it was packed for the way, and takes longer to open.
    internal void BakeRest(params string[] firstFolders)
    {
        bakery?.LetGo();
        using var patient = bakery?.Patient();
        var rest = AllBooks();
        rest.Sort((a, b) => Place(a) != Place(b) ? Place(a) - Place(b) : string.CompareOrdinal(a, b));
        foreach (var book in rest)
        {
            if (isClosed || cache.IsClosed) return;
            Bake(book, patient);
        }
        bakery?.LetGo();

        int Place(string book)
        {
            var place = Array.IndexOf(firstFolders, book.Split('/')[0]);
            return place < 0 ? firstFolders.Length : place;
        }
    }

    internal List<string> AllBooks()
    {
        var all = new HashSet<string>();
        foreach (var file in Files(".")) all.Add(BookOf(file)!);
        return [.. all];
    }

    /// Leaves a book in the cache if it isn't there already.
    internal void Bake(string book, Bakery? baker = null)
    {
        var source = SourceOf(book);
        if (!File.Exists(cache.PathOf(source)) && !IsBakedBy(baker, source)) Bake(source).Dispose();
    }

    /// Baking it takes a hundred megabytes or more.
    internal bool IsLarge(string book) =>
        Directory.Exists(Path.Combine(root, book)) || ArtFile.IsLarge(Path.Combine(root, book + ".svg"));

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
        var source = SourceOf(name);
        var book = cache.Load(source) ?? (IsBakedBy(bakery, source) ? cache.Load(source) : null) ?? BakeAndLoad(source);
        foreach (var sheet in book.Sheets) sheet.IsSeenClose = source.Folder.IsSeenClose;
        foreach (var sprite in book.Sprites) Know(sprite);
        return book;
    }

    /// Somebody may have the picture already, by its name.
    Sprite Know(Sprite read)
    {
        var sprite = sprites.GetOrAdd(read.Name, read);
        var parts = new Sprite[read.Parts.Count];
        for (var i = 0; i < parts.Length; i++) parts[i] = Know(read.Parts[i]);
        sprite.Data = read.Data with { Parts = parts };
        return sprite;
    }

    ArtBook BakeAndLoad(ArtSource source)
    {
        var packed = Bake(source);
        if (cache.Load(source) is not { } book) return ArtBook.Read(packed, cache.PathOf(source));
        packed.Dispose();
        return book;
    }

    bool IsBakedBy(Bakery? baker, ArtSource source)
    {
        if (baker == null || cache.IsClosed) return false;
        baker.Bake(source.Book);
        if (!File.Exists(cache.PathOf(source))) return false;
        Interlocked.Increment(ref bakedBooks);
        return true;
    }

    /// The packed book, whether it could be left in the cache or not.
    SKData Bake(ArtSource source)
    {
        Interlocked.Increment(ref bakedBooks);
        using var baked = source.Bake(Painted);
        var packed = baked.Pack();
        cache.Keep(packed, source);
        return packed;
    }

    ArtSource SourceOf(string book) => new(root, book, DrawingsOf(book));

    List<string> DrawingsOf(string book) => Directory.Exists(Path.Combine(root, book)) ? Files(book) : [book];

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
}
