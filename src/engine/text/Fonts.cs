using HarfBuzzSharp;

namespace Lavafall.Engine.Lettering;

/// The lettering of titles, of strong words and of running text. Scripts that have one font use it for all three.
public enum FontFace { Title, Heavy, Plain }

/// The game's fonts, from a folder whose index maps a role or script to a file. A font is opened when first needed.
/// Holds what all texts share: shaped texts and the pictures of single glyphs.
public sealed class Fonts : IDisposable
{
    static readonly string[] roles = ["title", "latin-heavy", "latin"];

    // Scripts that several fonts could write. Chinese and Japanese share theirs: there the letters decide.
    static readonly (Script Script, string Role)[] scripts =
    [
        (Script.Cyrillic, "cyrillic"), (Script.Greek, "greek"), (Script.Hebrew, "hebrew"), (Script.Arabic, "arabic"),
        (Script.Thai, "thai"), (Script.Hangul, "korean"), (Script.Devanagari, "hindi"),
    ];

    readonly string folder;
    readonly Dictionary<Script, int> fontOfScript = [];
    readonly string[] files;
    readonly FontFile?[] opened;
    readonly int[][] order = new int[3][];

    public Fonts(string folder)
    {
        this.folder = folder;
        var index = ContentReader.ReadFile(Path.Combine(folder, "index.json"));
        var byRole = new Dictionary<string, string>();
        foreach (var (role, file) in index.Members) byRole[role] = file.As<string>(role);
        var found = new List<string>();
        foreach (var file in byRole.Values)
            if (!found.Contains(file))
                found.Add(file);
        files = [.. found];
        opened = new FontFile?[files.Length];
        for (var face = 0; face < roles.Length; face++)
        {
            if (!byRole.TryGetValue(roles[face], out var own))
                throw index.Mistake("", $"names no font for \"{roles[face]}\"");
            order[face] = OrderFrom(Array.IndexOf(files, own), byRole);
        }
        foreach (var (script, role) in scripts)
            if (byRole.TryGetValue(role, out var file))
                fontOfScript[script] = Array.IndexOf(files, file);
        Glyphs = new GlyphPictures(this);
        Shaper = new Shaper(this);
    }

    internal IReadOnlyCollection<string> Files => Array.ConvertAll(files, file => Path.Combine(folder, file));
    internal Pens Pens { get; } = new();
    internal GlyphPictures Glyphs { get; }
    internal Shaper Shaper { get; }

    /// Fonts to try for a face, best first.
    internal ReadOnlySpan<int> OrderFor(FontFace face) => order[(int)face];

    internal int? FontOf(Script script) => fontOfScript.TryGetValue(script, out var font) ? font : null;

    internal FontFile this[int font] => opened[font] ??= new FontFile(Path.Combine(folder, files[font]));

    public void Dispose()
    {
        Shaper.Dispose();
        Glyphs.Dispose();
        Pens.Dispose();
        foreach (var font in opened) font?.Dispose();
    }

    // A word that the face's own font can't write goes to the heavy Latin letters, then through the index:
    // running text must not fall back on the title's letters.
    int[] OrderFrom(int own, Dictionary<string, string> byRole)
    {
        var result = new List<int> { own };
        var heavy = Array.IndexOf(files, byRole["latin-heavy"]);
        var title = Array.IndexOf(files, byRole["title"]);
        if (own == title) result.Add(heavy);
        for (var font = 0; font < files.Length; font++)
            if (!result.Contains(font) && font != title)
                result.Add(font);
        if (own != title) result.Add(title);
        return [.. result];
    }
}
