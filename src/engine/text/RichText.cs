/*
 * Parse copies a marked text into a reused letter buffer and notes in two lists where colours
 * change and where pictures stand; ColorAt and IconAt answer from those lists. Positions are
 * indices into Letters, with the marks already gone, not into the source. The next Parse starts
 * all three afresh, so a span from Letters must not be used beyond it.
 */
namespace Lavafall.Engine.Lettering;

/// A text with its marks taken out: `<color=white>`, `<color=#52FF00>`, `<color=#RRGGBBAA>`, `</color>`, and
/// `<icon=coin>` for a picture in the line. Anything else in angle brackets is text.
internal sealed class RichText
{
    const int DeepestNesting = 8;

    readonly List<(int Start, Color? Color)> colors = [];
    readonly List<(int At, string Name)> icons = [];
    char[] letters = new char[32];
    int length;

    public ReadOnlySpan<char> Letters => letters.AsSpan(0, length);

    /// None is the text's own colour.
    public Color? ColorAt(int letter)
    {
        // Starts never decrease, so the first hit from the end is the latest change. Of two with
        // the same start, as in `<color=red><color=blue>x`, the inner one wins.
        for (var i = colors.Count - 1; i >= 0; i--)
            if (colors[i].Start <= letter)
                return colors[i].Color;
        return null;
    }

    public string IconAt(int letter)
    {
        foreach (var (at, name) in icons)
            if (at == letter)
                return name;
        return "";
    }

    public void Parse(ReadOnlySpan<char> source)
    {
        colors.Clear();
        icons.Clear();
        length = 0;
        // The result can't outgrow the source, as an icon mark of at least seven characters leaves
        // one letter, so the writes below need no check.
        if (letters.Length < source.Length) letters = new char[source.Length * 2];
        Span<int> outer = stackalloc int[DeepestNesting]; // indices of the colours to return to
        var depth = 0;
        while (!source.IsEmpty)
        {
            if (source[0] == '<')
            {
                var end = source.IndexOf('>');
                // When Apply refuses, only the `<` is copied as a letter and the scan goes on
                // behind it, so a real mark further on is still found.
                if (end > 0 && Apply(source[1..end], outer, ref depth))
                {
                    source = source[(end + 1)..];
                    continue;
                }
            }
            if (source[0] != '\r') letters[length++] = source[0];
            source = source[1..];
        }
    }

    bool Apply(ReadOnlySpan<char> mark, Span<int> outer, ref int depth)
    {
        if (mark.StartsWith("color=") && TryColor(mark[6..].Trim('"'), out var color))
        {
            if (depth < DeepestNesting) outer[depth] = colors.Count - 1;
            depth++;
            colors.Add((length, color));
            return true;
        }
        if (mark.SequenceEqual("/color"))
        {
            if (depth == 0) return true;
            depth--;
            // `<color=red>a<color=blue>b</color>c</color>d` gives (0, red), (1, blue), (2, red),
            // (3, null).
            var back = depth < DeepestNesting ? outer[depth] : -1;
            colors.Add((length, back < 0 ? null : colors[back].Color));
            return true;
        }
        if (!mark.StartsWith("icon=")) return false;
        icons.Add((length, mark[5..].ToString()));
        letters[length++] = ShapedText.Icon;
        return true;
    }

    static bool TryColor(ReadOnlySpan<char> text, out Color color)
    {
        if (Color.TryParse(text, out color)) return true;
        uint? named = text switch
        {
            "white" => 0xFFFFFF, "black" => 0x000000, "red" => 0xFF0000, "green" => 0x00FF00, "blue" => 0x0000FF,
            "yellow" => 0xFFEB04, "orange" => 0xFF8000, "purple" => 0xA020F0, "grey" or "gray" => 0x808080,
            _ => null,
        };
        if (named is not { } bits) return false;
        color = new Color((bits >> 16) / 255f, (bits >> 8 & 255) / 255f, (bits & 255) / 255f);
        return true;
    }
}
