using System.Security.Cryptography;
using System.Text;

namespace Lavafall.Engine.Drawing;

/// What a book is made from: the drawings of one folder or a single one, and the file that tells more about them.
sealed class ArtSource
{
    /// Change it when the way of baking changes, so that no old picture is used.
    const int BakeVersion = 22;

    const int KeyBytes = 8;
    internal const int KeyLength = KeyBytes * 2;

    readonly List<(string Name, string Path)> files;
    readonly string? indexPath;

    /// `names` are those of its pictures.
    internal ArtSource(string root, string book, List<string> names)
    {
        Book = book;
        Folder = ArtFolder.Of(names[0][..Math.Max(names[0].LastIndexOf('/'), 0)]);
        indexPath = Folder.Index == null ? null : Path.Combine(root, Folder.Path, Folder.Index);
        files = names.ConvertAll(name => (name, Path.Combine(root, name + ".svg")));
        Key = ReadKey();
    }

    internal string Book { get; }
    internal ArtFolder Folder { get; }

    /// Another one when anything has changed.
    internal string Key { get; }

    internal ArtBook Bake(Action painted) => new BookBaker(Folder, new(indexPath), painted).Bake(
        files.ConvertAll(static file => (file.Name, file.Path, File.ReadAllBytes(file.Path))));

    string ReadKey()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData([BakeVersion]);
        Span<byte> part = stackalloc byte[8192];               // a thousand files would fill the managed memory
        foreach (var (name, path) in files) Append(path, name, part);
        if (indexPath != null) Append(indexPath, null, part);
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, KeyBytes));

        void Append(string path, string? name, Span<byte> part)
        {
            using var file = File.OpenHandle(path);
            if (name != null) hash.AppendData(Encoding.UTF8.GetBytes($"{name}:{RandomAccess.GetLength(file)}:"));
            for (long at = 0; RandomAccess.Read(file, part, at) is > 0 and var count; at += count)
                hash.AppendData(part[..count]);
        }
    }
}
