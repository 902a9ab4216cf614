/*
 * Describes a language by a name and a code, where the code alone decides equality. A fixed table
 * of names and codes feeds the rest: Parse and TryParse look up a code, FromDevice looks up a name
 * and then parses its code, and the named properties parse their own code. These lookups build a
 * new object, so languages are to be compared by value and not by reference. Custom languages come
 * from the public constructor and are not found by parsing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Orvane;

/// A language that the game may speak. Two languages are the same when their codes are. In content files: the code of
/// a built-in one, such as "en", or a record.
public sealed class Language : IParsable<Language>
{
    /// <summary>
    /// FromDevice searches the names and TryParse the codes, both by exact match. A named property
    /// below throws a FormatException when its code has no row here, so remove or change the two
    /// together.
    /// </summary>
    static readonly (string Name, string Code)[] builtIn =
    [
        ("Afrikaans", "af"), ("Arabic", "ar"), ("Basque", "eu"), ("Belarusian", "be"), ("Bulgarian", "bg"),
        ("Catalan", "ca"), ("Chinese", "zh"), ("Czech", "cs"), ("Danish", "da"), ("Dutch", "nl"),
        ("English", "en"), ("Estonian", "et"), ("Faroese", "fo"), ("Finnish", "fi"), ("French", "fr"),
        ("German", "de"), ("Greek", "el"), ("Hebrew", "he"), ("Hungarian", "hu"), ("Icelandic", "is"),
        ("Indonesian", "id"), ("Italian", "it"), ("Japanese", "ja"), ("Korean", "ko"), ("Latvian", "lv"),
        ("Lithuanian", "lt"), ("Norwegian", "no"), ("Polish", "pl"), ("Portuguese", "pt"), ("Romanian", "ro"),
        ("Russian", "ru"), ("SerboCroatian", "hr"), ("Slovak", "sk"), ("Slovenian", "sl"), ("Spanish", "es"),
        ("Swedish", "sv"), ("Thai", "th"), ("Turkish", "tr"), ("Ukrainian", "uk"), ("Vietnamese", "vi"),
    ];

    [Designer] readonly string name = "";
    [Designer] readonly string code = "";
    [Designer] bool custom;

    Language() { }

    /// <summary>
    /// Null becomes an empty string, so that comparing and hashing don't meet a null code.
    /// </summary>
    public Language(string? name, string? code, bool custom) =>
        (this.name, this.code, this.custom) = (name ?? "", code ?? "", custom);

    public string Name => name;
    public string Code => code;

    /// Added by designers beyond the built-in ones.
    public bool Custom => custom;

    /// <summary>
    /// Builds a fresh array with fresh objects on each call, so a caller may reorder it without
    /// touching the table.
    /// </summary>
    public static Language[] BuiltInLanguages =>
        Array.ConvertAll(builtIn, one => new Language(one.Name, one.Code, false));

    /// The built-in language that the system calls by this English name; English when there is none.
    public static Language FromDevice(string name) =>
        Array.Find(builtIn, one => one.Name == name) is { Code: { } code } ? Parse(code) : English;

    public static Language Afrikaans => Parse("af");
    public static Language Arabic => Parse("ar");
    public static Language Basque => Parse("eu");
    public static Language Belarusian => Parse("be");
    public static Language Bulgarian => Parse("bg");
    public static Language Catalan => Parse("ca");
    public static Language Chinese => Parse("zh");
    public static Language Czech => Parse("cs");
    public static Language Danish => Parse("da");
    public static Language Dutch => Parse("nl");
    /// <summary>
    /// Also the fallback of FromDevice, so its row has to stay in the table.
    /// </summary>
    public static Language English => Parse("en");
    public static Language Estonian => Parse("et");
    public static Language Faroese => Parse("fo");
    public static Language Finnish => Parse("fi");
    public static Language French => Parse("fr");
    public static Language German => Parse("de");
    public static Language Greek => Parse("el");
    public static Language Hebrew => Parse("he");
    public static Language Hungarian => Parse("hu");
    public static Language Icelandic => Parse("is");
    public static Language Indonesian => Parse("id");
    public static Language Italian => Parse("it");
    public static Language Japanese => Parse("ja");
    public static Language Korean => Parse("ko");
    public static Language Latvian => Parse("lv");
    public static Language Lithuanian => Parse("lt");
    public static Language Norwegian => Parse("no");
    public static Language Polish => Parse("pl");
    public static Language Portuguese => Parse("pt");
    public static Language Romanian => Parse("ro");
    public static Language Russian => Parse("ru");
    /// <summary>
    /// The name and the code differ in kind here: FromDevice expects "SerboCroatian", Parse expects
    /// "hr".
    /// </summary>
    public static Language SerboCroatian => Parse("hr");
    public static Language Slovak => Parse("sk");
    public static Language Slovenian => Parse("sl");
    public static Language Spanish => Parse("es");
    public static Language Swedish => Parse("sv");
    public static Language Thai => Parse("th");
    public static Language Turkish => Parse("tr");
    public static Language Ukrainian => Parse("uk");
    public static Language Vietnamese => Parse("vi");

    /// <summary>
    /// The provider has no influence on the result. A code without a row ends in an exception; use
    /// TryParse where that is expected.
    /// </summary>
    public static Language Parse(string code, IFormatProvider? provider = null) =>
        TryParse(code, provider, out var found) ? found
        : throw new FormatException($"\"{code}\" is the code of no built-in language");

    public static bool TryParse([NotNullWhen(true)] string? code, IFormatProvider? provider,
        [MaybeNullWhen(false)] out Language found)
    {
        // Case counts, and the whole code must match: "en" is found, "EN" and "en-GB" are not. On
        // a miss, or for a null code, Find returns a default tuple whose Code is null, which the
        // next step tests.
        var known = Array.Find(builtIn, one => one.Code == code);
        found = known.Code == null ? null : new(known.Name, known.Code, false);
        return found is not null;
    }

    /// <summary>
    /// Tests with "is null" because "a == null" would call this operator again without end. Two
    /// nulls are equal; one null is not equal to a language.
    /// </summary>
    public static bool operator ==(Language? a, Language? b) => a is null ? b is null : a.Equals(b);
    public static bool operator !=(Language? a, Language? b) => !(a == b);

    /// <summary>
    /// Name and Custom don't count, so a custom language with the code "en" equals the built-in
    /// English.
    /// </summary>
    public override bool Equals(object? other) => other is Language language && language.code == code;
    /// <summary>
    /// Must rest on the code only, as Equals does, or equal languages could be missed in a
    /// dictionary.
    /// </summary>
    public override int GetHashCode() => code.GetHashCode();
    /// <summary>
    /// Gives the name, which Parse doesn't accept; store Code to read a language back.
    /// </summary>
    public override string ToString() => name;
}
