using System.Linq;

namespace Lavafall.Bench.Levels;

/// Writes lost causes into the file of a level, behind those that it has. All else in it stays as somebody has written it.
static class DeadEndText
{
    const string DeadEnd = "\"DeadEnd\": {", Causes = "\"lostCauses\": [";

    internal static void Add(int level, List<string> causes)
    {
        var file = Path.Combine(Benchmarks.Content, $"levels/level_{level:000}.json");
        File.WriteAllText(file, With(File.ReadAllText(file), string.Join(",\n    ", causes)));
    }

    static string With(string level, string causes)
    {
        if (level.IndexOf(Causes, StringComparison.Ordinal) is var list and >= 0)
            return Append(level, list + Causes.Length, $"\n    {causes}");
        if (level.IndexOf(DeadEnd, StringComparison.Ordinal) is var part and >= 0)
            return Append(level, part + DeadEnd.Length, $" {Causes}\n    {causes}]");
        var next = level.IndexOf("  \"LossLines\"", StringComparison.Ordinal);
        if (next < 0) next = level.IndexOf("  \"LevelProof\"", StringComparison.Ordinal);
        return level.Insert(next, $"  {DeadEnd} {Causes}\n    {causes}] }},\n");
    }

    /// Behind the last entry of a list or an object, which has just begun here and may be empty. No name has brackets.
    static string Append(string text, int from, string entry)
    {
        for (var depth = 1; ; from++)
        {
            if (text[from] is '[' or '{') depth++;
            else if (text[from] is ']' or '}' && --depth == 0) break;
        }
        while (char.IsWhiteSpace(text[from - 1])) from--;
        return text.Insert(from, text[from - 1] is '[' or '{' ? $"{entry} " : $",{entry}");
    }
}
