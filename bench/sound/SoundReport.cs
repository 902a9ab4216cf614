using System.Globalization;
using System.Linq;
using System.Text.Json;
using Lavafall.Engine;
using Lavafall.Engine.Sound;

namespace Lavafall.Bench.Sound;

/// What the game sounds like, measured: `sound 1-20 60 lose:9 fall:9 home race PickerWheelPopup`. A line for each place tells
/// the loudness of its music in LUFS, how far beds and effects rise over it in dB, samples that clip, by how many dB the
/// loudest moment was turned down, the longest silence, and what comes most often within three seconds. A table of all sounds
/// follows. Without places it tells how loud each cue is by itself.
///
/// `--save FOLDER` keeps what is heard, and a picture of the end. With `--window` besides, the game runs in its window, and
/// what SDL gives to the loudspeakers is measured: `xvfb-run -a dotnet run -c Release --project bench -- sound ...`.
static class SoundReport
{
    const double Repetition = 3;

    /// Of levels, where nothing else tells.
    const double UsualMusic = -24;

    [Command("sound", "[PLACES] [--save FOLDER [--window]]", "how loud music and effects are, and what is silent")]
    internal static void Run(string[] words)
    {
        if (words.Length == 0)
        {
            PrintCues();
            return;
        }
        var save = words.SkipWhile(static word => word != "--save").Skip(1).FirstOrDefault();
        if (save != null) Directory.CreateDirectory(save);
        var sounds = new Dictionary<string, Summary>();
        Console.WriteLine($"{"",-20}{"s",5}{"music",7}{"bed over it",24}{"effect over it",24}{"clipped",8}{"limited",8}"
            + $"{"silence",12}  most often in 3 s");
        foreach (var place in words.TakeWhile(static word => !word.StartsWith("--", StringComparison.Ordinal)).SelectMany(Places))
        {
            var heard = Visit.Hear(place, save, inWindow: words.Contains("--window"));
            var music = heard.Tracks.Where(static track => track.Kind == SoundKind.Music).ToList();
            var level = music.Count == 0 ? UsualMusic : music.MaxBy(static track => track.Seconds)!.Average;
            var (silence, at) = heard.LongestSilence();
            var often = heard.Tracks.MaxBy(static track => track.MostStarts(Repetition));
            Console.WriteLine($"{place,-20}{heard.Frames / Recording.FrameRate,5}{level,7:0.0}"
                + Loudest(SoundKind.Bed) + Loudest(SoundKind.Effect)
                + $"{heard.ClippedSamples,8}{heard.TurnedDown,8:0.0}{$"{silence:0.0} at {at:0}",12}"
                + $"  {often?.Name} {often?.MostStarts(Repetition)}");
            foreach (var track in heard.Tracks)
            {
                if (!sounds.TryGetValue(track.Name, out var sum)) sounds[track.Name] = sum = new(track.Name, track.Kind);
                sum.Places.Add((track.Loudest - level, place));
                sum.Starts += track.Starts.Count;
                if (track.Starts.Exists(start => start < heard.FirstTouch)) sum.Untouched.Add(place);
            }

            string Loudest(SoundKind kind) =>
                heard.Tracks.Where(track => track.Kind == kind).MaxBy(static track => track.Loudest) is { } loudest
                    ? $"{$"{loudest.Name} {loudest.Loudest - level:+0.0;-0.0}",24}" : $"{"",24}";
        }

        Console.WriteLine($"\n{"",-20}{"times",6}{"over the music",18}");
        foreach (var sound in sounds.Values.OrderBy(static one => one.Kind).ThenByDescending(static one => one.Places.Max()))
        {
            var (loudest, place) = sound.Places.Max();
            Console.WriteLine($"{sound.Name,-20}{sound.Starts,6}"
                + $"{$"{sound.Places.Min().Over:+0.0;-0.0} to {loudest:+0.0;-0.0}",18}  in {place}"
                + (sound.Kind == SoundKind.Effect ? "" : $" ({sound.Kind})"));
        }
        Console.WriteLine("\nBefore the player touches anything:");
        foreach (var sound in sounds.Values)
            if (sound.Kind == SoundKind.Effect && sound.Untouched.Count > 0)
                Console.WriteLine($"{sound.Name,-20} in {string.Join(" ", sound.Untouched)}");
    }

    /// How loud each cue is by itself, over the music of levels.
    static void PrintCues()
    {
        var folder = Path.Combine(Benchmarks.Content, "audio");
        var library = new SoundLibrary(folder);
        using var cues = JsonDocument.Parse(File.ReadAllText(Path.Combine(folder, "assets.json")),
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var lines = new List<(SoundKind Kind, double Over, string Name)>();
        foreach (var asset in cues.RootElement.EnumerateObject())
        {
            if (!asset.Value.TryGetProperty(nameof(Orvane.Audio), out var cue)) continue;
            if (cue.GetProperty("groups")[0] is not { ValueKind: JsonValueKind.String } name) continue;
            var clip = library[name.GetString()!];
            var volume = cue.GetProperty("volume").GetDouble();
            var energy = new Loudness(clip).Most((int)(Track.MomentOf(clip) * clip.SampleRate)) * volume * volume;
            lines.Add((clip.Kind, Loudness.Of(energy) - UsualMusic, asset.Name));
        }
        foreach (var (kind, over, name) in lines.OrderBy(static one => one.Kind).ThenByDescending(static one => one.Over))
            Console.WriteLine($"{kind,-8}{over,7:+0.0;-0.0}  {name}");
    }

    static IEnumerable<string> Places(string text)
    {
        var ends = text.Split('-');
        return ends.Length == 2 && ends.All(static end => int.TryParse(end, out _))
            ? Enumerable.Range(Number(ends[0]), Number(ends[1]) - Number(ends[0]) + 1).Select(static level => $"{level}") : [text];

        static int Number(string end) => int.Parse(end, CultureInfo.InvariantCulture);
    }

    sealed record Summary(string Name, SoundKind Kind)
    {
        internal List<(double Over, string Place)> Places { get; } = [];
        internal int Starts { get; set; }
        internal List<string> Untouched { get; } = [];
    }
}
