namespace Lavafall.Engine.Animation;

/// The clips of all kinds of figures, each file read once.
sealed class ClipLibrary(string folder)
{
    readonly Dictionary<string, Dictionary<string, SkeletonClip>> files = [];

    /// All clips of these files by name; the later file wins.
    public Dictionary<string, SkeletonClip> Clips(params ReadOnlySpan<string> names)
    {
        var all = new Dictionary<string, SkeletonClip>();
        foreach (var name in names)
            foreach (var (key, clip) in File(name)) all[key] = clip;
        return all;
    }

    Dictionary<string, SkeletonClip> File(string name)
    {
        if (!files.TryGetValue(name, out var clips))
            files[name] = clips = ClipReader.ReadFile(Path.Combine(folder, name + ".json"));
        return clips;
    }
}
