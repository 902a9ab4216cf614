/*
 * Loads each kind of media below the content folder and returns the failures instead of stopping
 * at the first. Run passes each group to Read, which turns content and file errors into entries of
 * one shared bag that can be filled from several threads. Folders that don't exist are skipped.
 */
using System.Collections.Concurrent;
using System.Linq;
using Lavafall.Engine.Animation;
using Lavafall.Engine.Drawing;
using Lavafall.Engine.Lettering;
using Lavafall.Engine.Sound;

namespace Lavafall.Engine;

/// Reads all clips, pictures, sounds and fonts as the game does, and gathers what it could not use.
sealed class MediaCheck
{
    readonly ConcurrentBag<ContentException> failures = [];

    internal static IReadOnlyCollection<ContentException> Run(string folder, Lazy<ArtLibrary> art)
    {
        var check = new MediaCheck();
        var (clips, sounds, fonts) =
            (Path.Combine(folder, "art", "clips"), Path.Combine(folder, "audio"), Path.Combine(folder, "fonts"));
        if (Directory.Exists(clips)) check.Read(Directory.GetFiles(clips, "*.json"), file => ClipReader.ReadFile(file));
        // The library is made inside a Read over one item, so that a failure to open the folder is
        // gathered like that of a single sound.
        if (Directory.Exists(sounds))
            check.Read([sounds], _ =>
            {
                var library = new SoundLibrary(sounds);
                check.Read(library.Names, name => library.Load(name).Test());
            });
        if (Directory.Exists(fonts))
            check.Read([fonts], _ =>
            {
                using var library = new Fonts(fonts);
                check.Read(library.Files, file => new FontFile(file).Dispose());
            });
        if (Directory.Exists(Path.Combine(folder, "art"))) check.Read(art.Value.AllBooks(), book => art.Value.Open([book]));
        // Sorting by message makes the result independent of the order in which the reads ended.
        return [.. check.failures.OrderBy(static failure => failure.Message, StringComparer.Ordinal)];
    }

    void Read<T>(IReadOnlyCollection<T> items, Action<T> read) => SideBySide.Run(items, item =>
    {
        try { read(item); }
        catch (ContentException failure) { failures.Add(failure); }
        catch (IOException failure)
        {
            // An IOException has no place in a content file, so the item itself is named.
            failures.Add(new([new($"{item}", 0, "", failure.Message)]));
        }
    });
}
