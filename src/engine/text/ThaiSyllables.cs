namespace Lavafall.Engine.Lettering;

/// Thai has no spaces between words. Without a dictionary, a line may end after a syllable that is surely complete.
internal static class ThaiSyllables
{
    const string Leading = "เแโใไ";
    const string NeedsFinal = "ั็";
    const string Closing = "ะำๆฯ";
    const string FirstOfTwo = "กขคตปผพ";
    const string SecondOfTwo = "รลว";
    const string SecondAfterH = "รลวงญนมย";

    /// Whether a new syllable surely begins with letter `at`.
    public static bool BeginsAt(ReadOnlySpan<char> text, int at)
    {
        var before = text[at - 1];
        var letter = text[at];
        if (Leading.Contains(before) || IsSign(letter)) return false;
        if (Leading.Contains(letter) || Closing.Contains(before)) return true;
        return IsComplete(text, at) && CarriesVowel(text, at);
    }

    static bool CarriesVowel(ReadOnlySpan<char> text, int at) =>
        IsSign(At(text, at + 1)) && At(text, at + 1) != '์' && !IsPair(At(text, at - 1), text[at])
        || IsPair(text[at], At(text, at + 1)) && IsSign(At(text, at + 2));

    static bool IsComplete(ReadOnlySpan<char> text, int end)
    {
        var last = text[end - 1];
        if (IsSign(last)) return !NeedsFinal.Contains(last) && !NeedsFinal.Contains(At(text, end - 2));
        // A single consonant may belong to what follows; one after a vowel closes its syllable.
        return IsSign(At(text, end - 2))
            || At(text, end - 2) == 'อ' && IsSign(At(text, end - 3))
            || Leading.Contains(At(text, end - 3)) && IsConsonant(At(text, end - 2));
    }

    static bool IsPair(char first, char second) =>
        first switch
        {
            'ห' => SecondAfterH.Contains(second),
            'อ' => second == 'ย',
            _ => FirstOfTwo.Contains(first) && SecondOfTwo.Contains(second),
        };

    static bool IsConsonant(char letter) => letter is >= 'ก' and <= 'ฮ';

    // Vowels and tones written after, above or below their consonant.
    static bool IsSign(char letter) => letter is >= 'ะ' and <= 'ฺ' or >= '็' and <= '๎' or 'ๅ';

    static char At(ReadOnlySpan<char> text, int index) => index >= 0 && index < text.Length ? text[index] : ' ';
}
