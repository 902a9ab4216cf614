using System.Linq;
using Lavafall.Engine;

namespace Lavafall.Bench.Rough;

/// Breaks every file of a copy of the content in several ways, and tells which of them the content check doesn't name
/// in exactly one line. `broken` breaks all of them, `broken audio` those whose path begins like this.
static class BrokenFiles
{
    /// So many at once: each check reads everything.
    const int Together = 100;

    static readonly string[] artLists = ["pieces.json", "slices.json", "backdrops.json"];

    static readonly Dictionary<string, Func<byte[], byte[]>> damages = new()
    {
        ["another text"] = static _ => "{ Once upon a time"u8.ToArray(),
        ["emptied"] = static _ => [],
        ["cut in half"] = static content => content[..(content.Length / 2)],
    };

    static readonly string[] lists = ["assets.json", "layers.json", "wiring.json", "physics.json", "index.json", .. artLists];

    [Command("broken", "[PATH]", "breaks each file of the content, and tells which the content check doesn't name")]
    internal static void Run(string[] words)
    {
        var top = Directory.CreateTempSubdirectory("lavafall-").FullName;
        try
        {
            // As a checkout it keeps its pictures with it, and begins with those that are made already.
            File.WriteAllText(Path.Combine(top, ".git"), "");
            Copy(Path.Combine(Benchmarks.Repository, ".cache"), Path.Combine(top, ".cache"));
            var content = Path.Combine(top, "content");
            Copy(Benchmarks.Content, content);
            foreach (var mistake in Content.CheckAll(content)) Console.WriteLine($"Broken from the start: {mistake}");
            BreakAll(content, words.Length > 0 ? words[0] : "");
        }
        finally { Directory.Delete(top, recursive: true); }
    }

    static void BreakAll(string content, string start)
    {
        var files = Directory.GetFiles(content, "*", SearchOption.AllDirectories)
            .Select(path => Path.GetRelativePath(content, path))
            .Where(file => file.StartsWith(start, StringComparison.Ordinal) && IsRead(file)).Order().ToList();
        foreach (var (damage, spoil) in damages)
        {
            var silent = 0;
            foreach (var group in Groups(files))
            {
                var sound = group.ToDictionary(file => file, file => File.ReadAllBytes(Path.Combine(content, file)));
                foreach (var (file, bytes) in sound) File.WriteAllBytes(Path.Combine(content, file), spoil(bytes));
                var mistakes = Content.CheckAll(content).ToLookup(mistake => mistake.File);
                foreach (var (file, bytes) in sound)
                {
                    File.WriteAllBytes(Path.Combine(content, file), bytes);
                    if (mistakes[file].Count() == 1) continue;
                    silent++;
                    Console.WriteLine($"{file}, {damage}: {mistakes[file].Count()} lines");
                }
                foreach (var other in mistakes.Where(found => !sound.ContainsKey(found.Key)))
                    Console.WriteLine($"With {string.Join(", ", group)}, {damage}: {other.First()}");
            }
            Console.WriteLine($"{damage}: {files.Count - silent} of {files.Count} files named in one line");
        }
    }

    /// Without a list, the files in it can't be read.
    static IEnumerable<List<string>> Groups(List<string> files)
    {
        var alone = files.Where(file => Array.IndexOf(lists, Path.GetFileName(file)) >= 0
            || file.StartsWith("text", StringComparison.Ordinal)).ToList();
        foreach (var file in alone) yield return [file];
        foreach (var group in files.Except(alone).Chunk(Together)) yield return [.. group];
    }

    /// Licences and notes are for people, and so are the lists beside most pictures.
    static bool IsRead(string file) => Path.GetExtension(file) switch
    {
        ".md" or ".txt" => false,
        ".json" when file.StartsWith("art", StringComparison.Ordinal) => Path.GetDirectoryName(file) == "art/clips"
            || Array.IndexOf(artLists, Path.GetFileName(file)) >= 0,
        _ => true,
    };

    static void Copy(string from, string to)
    {
        foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
