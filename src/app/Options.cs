/*
 * Turns the words of the command line into one set of values that the rest of the program only
 * reads. Read walks the words by index, and the helpers that fetch a value move that index along,
 * so a value is not taken for an option afterwards. HasWindow and IsTrial combine several options
 * into the answers by which the start picks its folder and its way of telling problems. A word
 * that can't be used ends the reading with an OptionException.
 */
using System.Globalization;

namespace Lavafall.Program;

/// What the player or a script asked for on the command line.
sealed class Options
{
    public bool NoWindow { get; private set; }
    public int? Level { get; private set; }
    public float? Seconds { get; private set; }
    public bool Solve { get; private set; }
    public bool Fail { get; private set; }
    public string? Screenshot { get; private set; }
    public string? Film { get; private set; }
    /// <summary>
    /// Differs from run to run unless --seed sets it, so a run that must be repeatable has to name
    /// its seed.
    /// </summary>
    public int Seed { get; private set; } = Environment.ProcessId;
    public string? DataFolder { get; private set; }
    public string? Sample { get; private set; }
    public bool Developer { get; private set; }
    public string? Link { get; private set; }
    public bool CheckContent { get; private set; }
    public string? Holders { get; private set; }
    public bool BakeArt { get; private set; }
    public bool Help { get; private set; }

    /// <summary>
    /// --help is not asked about here, because the program has printed it and returned before it
    /// needs the answer.
    /// </summary>
    public bool HasWindow => !NoWindow && !CheckContent && !BakeArt && Holders == null;

    /// Something is tried out; the player's own progress is not at stake.
    public bool IsTrial => NoWindow || Level != null || Sample != null || Developer;

    public const string HelpText = """
        Lavafall: pull the pins in the right order.

          --level N          start in level N; your own progress stays as it is
          --no-window        no display and no sound card needed
          --seconds S        run S seconds of game time as fast as possible, then exit
          --solve            play the level's recorded solution
          --fail             play the level's recorded mistake
          --screenshot FILE  write the last picture as PNG
          --film FOLDER      with --seconds, write a picture of each second
          --seed N           the same seed and the same taps give the same level
          --data FOLDER      where the save file lies
          --sample NAME      open a sample page: content/scenes/samples/NAME
          --gallery          every widget in its states
          --developer        with the tools of developers, beside your own progress
          --check-content    load every file under content/ and report every mistake
          --holders ASSET    list every field that holds this shared asset, or that of a field: loseLevelEvent
          --bake-art         bake the pictures that are named on standard input; the game calls this itself
          --help             this page

        A link to the game (lavafall://...) may stand among them; a game that runs already takes it over.
        """;

    /// Fails with a line for the player when an option is unknown or lacks its value.
    public static Options Read(string[] words)
    {
        // Repeated options don't clash: the last one wins, and --gallery counts as a --sample for
        // this.
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
            switch (words[i])
            {
                case "--no-window": options.NoWindow = true; break;
                case "--level": options.Level = Whole(words, ref i, least: 1); break;
                case "--seconds": options.Seconds = Duration(words, ref i); break;
                case "--solve": options.Solve = true; break;
                case "--fail": options.Fail = true; break;
                case "--film": options.Film = Value(words, ref i); break;
                case "--screenshot": options.Screenshot = Value(words, ref i); break;
                case "--seed": options.Seed = Whole(words, ref i, least: int.MinValue); break;
                case "--data": options.DataFolder = Value(words, ref i); break;
                case "--sample": options.Sample = Value(words, ref i); break;
                case "--gallery": options.Sample = "gallery"; break;
                case "--developer": options.Developer = true; break;
                case "--check-content": options.CheckContent = true; break;
                case "--bake-art": options.BakeArt = true; break;
                case "--holders": options.Holders = Value(words, ref i); break;
                case "--help" or "-h": options.Help = true; break;
                case var link when link.Contains("://"): options.Link = link; break;
                default: throw new OptionException($"There is no option {words[i]}; --help lists them.");
            }
        // Without a window nobody can close the game, so it gets an end: 0 seconds load the first
        // scene and stop. With --solve or --fail the value stays null, and the session lasts until
        // the recording has been played. Seconds that were given are kept.
        if (options.NoWindow && !options.Solve && !options.Fail) options.Seconds ??= 0;
        return options;
    }

    /// An empty one comes from a variable that a script has not set.
    static string Value(string[] words, ref int i) => i + 1 < words.Length && words[i + 1] != ""
        ? words[++i]
        : throw new OptionException($"{words[i]} needs a value; --help shows how.");

    /// <summary>
    /// Takes an optional sign but no fraction. With least 1, "--level 0" is refused with "needs a
    /// whole number from 1"; for the seed, whose least is below zero, the message leaves the bound
    /// out.
    /// </summary>
    static int Whole(string[] words, ref int i, int least)
    {
        // Kept for the message, since Value moves i on to the number.
        var option = words[i];
        var text = Value(words, ref i);
        return int.TryParse(text, CultureInfo.InvariantCulture, out var number) && number >= least
            ? number
            : throw new OptionException($"{option} needs a whole number{(least > 0 ? $" from {least}" : "")}, not \"{text}\".");
    }

    /// <summary>
    /// Reads "1.5" alike in every language of the system, and refuses "1,5". NaN fails the
    /// comparison with 0, and infinity, which a number too large for a float also becomes, fails
    /// IsFinite.
    /// </summary>
    static float Duration(string[] words, ref int i)
    {
        var text = Value(words, ref i);
        return float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            && number >= 0 && float.IsFinite(number)
            ? number
            : throw new OptionException($"--seconds needs a number from 0, not \"{text}\".");
    }
}

/// <summary>
/// A type of its own, so that a mistyped command line gets just its message and exit code 2, apart
/// from the troubles that end with 1.
/// </summary>
sealed class OptionException(string message) : Exception(message);
