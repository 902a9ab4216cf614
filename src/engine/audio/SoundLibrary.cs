/*
 * Reads the index into entries at construction, but opens a sound file only when its name is first
 * asked for. The indexer then keeps the clip, so later lookups and the preloading of effects share
 * one clip and its decoded samples.
 */
namespace Lavafall.Engine.Sound;

/// The game's sounds by name, as listed in the audio folder's index.
public sealed class SoundLibrary
{
    readonly Dictionary<string, Entry> entries = [];
    readonly Dictionary<string, SoundClip> clips = [];
    readonly string folder;

    public SoundLibrary(string folder)
    {
        this.folder = folder;
        foreach (var node in ContentReader.ReadFile(Path.Combine(folder, "index.json")).Items)
        {
            var entry = new Entry(Text("name"), Text("file"), node.Need("volume", "").As<float>("volume"),
                Enum.Parse<SoundKind>(Text("kind"), ignoreCase: true));
            // When the index lists a name twice, the later entry wins.
            entries[entry.Name] = entry;

            string Text(string field) => node.Need(field, "").As<string>(field);
        }
    }

    public IReadOnlyCollection<string> Names => entries.Keys;

    public bool Has(string name) => entries.ContainsKey(name);

    public SoundClip this[string name]
    {
        get
        {
            if (clips.TryGetValue(name, out var clip)) return clip;
            // A failing load throws before anything is stored, so the next request tries again.
            return clips[name] = Load(name);
        }
    }

    /// <summary>
    /// Goes past the cache: each call makes a separate clip, whose decoded samples the indexer's
    /// clip doesn't see.
    /// </summary>
    internal SoundClip Load(string name) => entries.TryGetValue(name, out var entry)
        ? new(Path.Combine(folder, entry.File), entry.Kind, entry.Volume)
        : throw new KeyNotFoundException(
            $"There is no sound \"{name}\" in {folder}/index.json{NearestName.Hint(name, entries.Keys)}.");

    /// Decodes every effect, for the loading screen: none of them then comes late. Tunes are decoded when played.
    public Task DecodeEffects()
    {
        var work = new List<Task>();
        foreach (var entry in entries.Values)
            if (entry.Kind is SoundKind.Effect or SoundKind.Bed)
                work.Add(this[entry.Name].Decode());
        // A decoding error doesn't fail this task; the clip keeps it and throws when its samples
        // are read.
        return Task.WhenAll(work);
    }

    sealed record Entry(string Name, string File, float Volume, SoundKind Kind);
}
