using Lavafall.Engine.Sound;

namespace Lavafall.Engine;

/// Knows mistakes in its fields that show only beside all other content. Whoever checks content asks it; the game doesn't.
public interface IFindsMistakes
{
    /// Each in words, without the place where it stands.
    IEnumerable<string> FindMistakes(CheckedContent all);
}

/// All content, for those who look for mistakes in it.
public sealed class CheckedContent
{
    readonly List<DataAsset> assets;
    readonly SoundLibrary? sounds;

    internal CheckedContent(string folder, List<DataAsset> assets)
    {
        this.assets = assets;
        try { sounds = new(Path.Combine(folder, "audio")); }
        catch (ContentException) { }          // a broken index has been told already
        catch (IOException) { }
    }

    public IEnumerable<T> Assets<T>()
    {
        foreach (var asset in assets)
            if (asset is T match) yield return match;
    }

    /// One mistake for each of these sounds that doesn't exist.
    public IEnumerable<string> MissingSounds(params IEnumerable<string?> clips)
    {
        foreach (var clip in clips)
            if (!string.IsNullOrEmpty(clip) && sounds?.Has(clip) == false)
                yield return $"there is no sound \"{clip}\" in audio/index.json{NearestName.Hint(clip, sounds.Names)}";
    }
}
