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
        foreach (var entry in JsonFile.Read<Entry[]>(Path.Combine(folder, "index.json"))) entries[entry.Name] = entry;
    }

    public IReadOnlyCollection<string> Names => entries.Keys;

    public bool Has(string name) => entries.ContainsKey(name);

    public SoundClip this[string name]
    {
        get
        {
            if (clips.TryGetValue(name, out var clip)) return clip;
            if (!entries.TryGetValue(name, out var entry))
                throw new KeyNotFoundException(
                    $"There is no sound \"{name}\" in {folder}/index.json{NearestName.Hint(name, entries.Keys)}.");
            return clips[name] = new SoundClip(Path.Combine(folder, entry.File), entry.Volume);
        }
    }

    /// Decodes every effect, for the loading screen: none of them then comes late. Tunes are decoded when played.
    public Task DecodeEffects()
    {
        var work = new List<Task>();
        foreach (var entry in entries.Values)
            if (entry.Kind == "effect")
                work.Add(this[entry.Name].Decode());
        return Task.WhenAll(work);
    }

    sealed record Entry(string Name, string File, float Volume, string Kind);
}
