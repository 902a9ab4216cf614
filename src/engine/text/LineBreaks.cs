using System.Globalization;

namespace Lavafall.Engine.Lettering;

/// Finds where a line may end: at spaces, between Chinese and Japanese letters, and between Thai syllables.
/// French puts a space before "!" and "?", and they stay with their word all the same.
/// Translators can mark better places in Thai with a zero-width space.
internal static class LineBreaks
{
    const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー’”）〕］｝〉》」』】°ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ,.:;?!)]}%…";
    const string NeverLast = "‘“（〔［｛〈《「『【([{$#+-";

    public static void Find(ReadOnlySpan<char> text, List<LineBreak> breaks)
    {
        for (var i = 0; i < text.Length; i++)
            breaks.Add(i == 0 ? LineBreak.None : Before(text, i));
    }

    static LineBreak Before(ReadOnlySpan<char> text, int at)
    {
        var before = text[at - 1];
        var after = text[at];
        if (before == '\n') return LineBreak.Forced;
        if (before is ' ' or '\t' or '\u200B' or '\u3000')
            return after is ' ' or '\t' or '\u3000' or '\n' || NeverFirst.Contains(after) ? LineBreak.None : LineBreak.Allowed;
        if (char.IsLowSurrogate(after) || after is '\u200D' or '\n' or ' ' || IsMark(after)) return LineBreak.None;
        if (before == '-' && char.IsLetter(after)) return LineBreak.Allowed;
        if (IsThai(before) && IsThai(after))
            return ThaiSyllables.BeginsAt(text, at) ? LineBreak.Allowed : LineBreak.None;
        return (IsWide(before) || IsWide(after)) && !NeverFirst.Contains(after) && !NeverLast.Contains(before)
            ? LineBreak.Allowed : LineBreak.None;
    }

    static bool IsThai(char letter) => letter is >= '\u0E01' and <= '\u0E4F';

    // Chinese and Japanese; Korean has spaces.
    static bool IsWide(char letter) =>
        letter is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF01' and <= '\uFF9F'
        || char.IsSurrogate(letter);

    static bool IsMark(char letter) => CharUnicodeInfo.GetUnicodeCategory(letter)
        is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark;
}
