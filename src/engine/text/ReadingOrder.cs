/*
 * Gives each UTF-16 unit of a text its direction level by rewriting one array of kinds in place.
 * `Resolve` sorts the characters into kinds and takes the paragraph's level from the first strong
 * letter, then `ResolveNumbers` settles marks, digits and the signs beside them, and
 * `ResolveNeutrals` fills the gaps between. The order matters: the last step judges neighbours by
 * what the numbers have become. After both, just `Left`, `Right` and the two number kinds are left
 * to turn into levels.
 */
using System.Globalization;
using System.Text;

namespace Lavafall.Engine.Lettering;

/// Decides which letters run from right to left, so that Arabic and Hebrew may hold numbers and names.
/// It follows the Unicode rules for one paragraph, without explicit direction marks, which our texts don't use.
/// Even levels run to the right, odd ones to the left.
internal static class ReadingOrder
{
    enum Kind : byte { Left, Right, Arabic, Number, ArabicNumber, Sign, Separator, Mark, Neutral }

    /// The paragraph's own level, and one for each of its letters.
    public static byte Resolve(ReadOnlySpan<char> text, Span<byte> levels)
    {
        var kinds = text.Length <= 512 ? stackalloc Kind[text.Length] : new Kind[text.Length];
        byte paragraph = 0;
        var decided = false;
        var anyRight = false;
        for (var i = 0; i < text.Length;)
        {
            Rune.DecodeFromUtf16(text[i..], out var rune, out var length);
            var kind = KindOf(rune);
            // Both halves of a surrogate pair get the same kind, so a pair is never split between
            // levels.
            kinds.Slice(i, length).Fill(kind);
            i += length;
            if (kind is Kind.Right or Kind.Arabic or Kind.ArabicNumber) anyRight = true;
            if (decided || kind is not (Kind.Left or Kind.Right or Kind.Arabic)) continue;
            decided = true;
            paragraph = (byte)(kind == Kind.Left ? 0 : 1);
        }
        levels.Fill(paragraph);
        // Here the paragraph is 0 as well, so the levels just filled in already hold for plain
        // left-to-right text.
        if (!anyRight) return paragraph;

        ResolveNumbers(kinds, paragraph);
        ResolveNeutrals(kinds, paragraph);
        // In "abc אבג 12" the letters abc and the space after them get 0, the Hebrew and its space
        // 1, the digits 2. `levels` must not be longer than the text.
        for (var i = 0; i < levels.Length; i++)
            levels[i] = kinds[i] switch
            {
                Kind.Left => (byte)(paragraph * 2),
                Kind.Right => 1,
                _ => 2,
            };
        return paragraph;
    }

    static void ResolveNumbers(Span<Kind> kinds, byte paragraph)
    {
        var strong = paragraph == 0 ? Kind.Left : Kind.Right;
        for (var i = 0; i < kinds.Length; i++)
        {
            // Going forwards, a mark copies a kind that is already settled, so it stays with its
            // letter or digit.
            if (kinds[i] == Kind.Mark) kinds[i] = i == 0 ? strong : kinds[i - 1];
            if (kinds[i] is Kind.Left or Kind.Right or Kind.Arabic) strong = kinds[i];
            else if (kinds[i] == Kind.Number && strong == Kind.Arabic) kinds[i] = Kind.ArabicNumber;
        }
        // "12,450" and "9:30" stay together, and so does "30%".
        for (var i = 1; i < kinds.Length - 1; i++)
            if (kinds[i] == Kind.Separator && kinds[i - 1] == kinds[i + 1]
                && kinds[i - 1] is Kind.Number or Kind.ArabicNumber)
                kinds[i] = kinds[i - 1];
        // Two passes, since a sign may follow its number or precede it, as in "$5"; each carries
        // the number across a row of signs.
        for (var i = 1; i < kinds.Length; i++)
            if (kinds[i] == Kind.Sign && kinds[i - 1] == Kind.Number) kinds[i] = Kind.Number;
        for (var i = kinds.Length - 2; i >= 0; i--)
            if (kinds[i] == Kind.Sign && kinds[i + 1] == Kind.Number) kinds[i] = Kind.Number;

        // Arabic becomes `Right` only now, because the first loop had to tell it from Hebrew to
        // choose the kind of the digits.
        strong = paragraph == 0 ? Kind.Left : Kind.Right;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Arabic) kinds[i] = Kind.Right;
            if (kinds[i] is Kind.Left or Kind.Right) strong = kinds[i];
            else if (kinds[i] == Kind.Number && strong == Kind.Left) kinds[i] = Kind.Left;
        }
    }

    // Spaces and punctuation go with their neighbours when these agree, else with the paragraph.
    static void ResolveNeutrals(Span<Kind> kinds, byte paragraph)
    {
        var own = paragraph == 0 ? Kind.Left : Kind.Right;
        var before = own;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (!IsNeutral(kinds[i]))
            {
                before = Side(kinds[i]);
                continue;
            }
            var end = i;
            while (end < kinds.Length && IsNeutral(kinds[end])) end++;
            var after = end < kinds.Length ? Side(kinds[end]) : own;
            // Text edges count as the paragraph's side. Between "abc" and a Hebrew word a space
            // takes the paragraph's direction.
            kinds[i..end].Fill(before == after ? before : own);
            i = end - 1;
        }
    }

    static bool IsNeutral(Kind kind) => kind is Kind.Neutral or Kind.Sign or Kind.Separator;

    /// <summary>
    /// Numbers count as right here, so the space between a Hebrew word and "12" joins the word.
    /// </summary>
    static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    static Kind KindOf(Rune rune)
    {
        var value = rune.Value;
        if (value is >= '0' and <= '9' or >= 0x6F0 and <= 0x6F9) return Kind.Number;
        if (value is >= 0x660 and <= 0x669 or 0x66B or 0x66C) return Kind.ArabicNumber;
        if (value is '%' or '#' or '$' or '°' or '€') return Kind.Sign;
        // 0xA0 is the no-break space, which may group digits as a comma does.
        if (value is ',' or '.' or ':' or '/' or '+' or '-' or 0xA0) return Kind.Separator;
        var category = Rune.GetUnicodeCategory(rune);
        if (category is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark) return Kind.Mark;
        // Spacing vowel signs, as in Hindi, pass on to the ranges below and count as letters.
        if (!Rune.IsLetter(rune) && category != UnicodeCategory.SpacingCombiningMark) return Kind.Neutral;
        return value switch
        {
            >= 0x590 and < 0x600 or >= 0xFB1D and < 0xFB50 => Kind.Right,
            >= 0x600 and < 0x7C0 or >= 0x8A0 and < 0x900 or >= 0xFB50 and < 0xFE00 or >= 0xFE70 and < 0xFF00 =>
                Kind.Arabic,
            _ => Kind.Left,
        };
    }
}
