using System.Diagnostics.CodeAnalysis;
using System.Linq;

namespace Orvane;

/// A sound cue: what is to be heard when something happens. Raise a play channel with it.
public class Audio : DataAsset, IFindsMistakes
{
    [Designer] public bool loop;
    [Designer] public float volume = 1;
    [Designer] public AudioGroup[] groups = [];
    [Designer] public bool isLocalize;
    [Designer] public LocaleAudioClip? localeAudio;

    /// One clip of each group, to be played together; or the one clip of the current language.
    public string[] GetClips() =>
        isLocalize && localeAudio.Alive()?.Value is { Length: > 0 } spoken ? [spoken]
            : Array.ConvertAll(groups, group => group.GetNextClip());

    IEnumerable<string> IFindsMistakes.FindMistakes(CheckedContent all) =>
        all.MissingSounds(groups.SelectMany(group => group.clips));
}

/// Clips of which one is played each time, so that a sound that comes often doesn't tire. In content files a single
/// clip is just its name.
public class AudioGroup : IFieldHooks, IParsable<AudioGroup>
{
    [Designer] public SequenceMode sequenceMode = SequenceMode.RandomNoImmediateRepeat;
    [Designer] public string[] clips = [];
    int lastClipPlayed = -1;

    public enum SequenceMode { Random = 0, RandomNoImmediateRepeat = 1, Sequential = 2 }

    public string GetNextClip()
    {
        if (clips.Length <= 1) return clips[0];
        var next = sequenceMode == SequenceMode.Sequential ? (lastClipPlayed + 1) % clips.Length
            : Dice.Aside(0, clips.Length);
        while (sequenceMode == SequenceMode.RandomNoImmediateRepeat && next == lastClipPlayed)
            next = Dice.Aside(0, clips.Length);
        lastClipPlayed = next;
        return clips[next];
    }

    public static AudioGroup Parse(string clip, IFormatProvider? provider = null) => new() { clips = [clip] };

    public static bool TryParse([NotNullWhen(true)] string? clip, IFormatProvider? provider,
        [MaybeNullWhen(false)] out AudioGroup group) => (group = clip == null ? null : Parse(clip)) != null;

    void IFieldHooks.AfterFieldsLoaded()
    {
        if (clips.Length == 0) throw new FormatException("it has no clip to play; name at least one in \"clips\"");
    }

    void IFieldHooks.BeforeFieldsSaved() { }
}
