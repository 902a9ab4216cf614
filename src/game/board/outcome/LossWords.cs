using System.Text.RegularExpressions;

namespace Orvane.SceneFlow;

/// On somebody or something that can decide a level: its name, and what it says for itself when it has.
public sealed class LossWords : GameComponent
{
    /// As it stands in the middle of a sentence, "the ogre".
    [Designer] LocaleText? name;
    /// What else the English words call it, "long pin": a photo of the loss shows it then.
    [Designer] string[] alsoCalled = [];
    /// What it does, and a question that leads on. It has to be true on every board.
    [Designer] LocaleText? text;

    public LocaleText? ThingName => name;

    /// In the first language, one or several of it: "the ogre" in "Which ogres come first?"
    internal bool IsNamedIn(string text) => name?.FirstValue is { } words && Has(text, words.Replace("the ", "", StringComparison.Ordinal))
        || Array.Exists(alsoCalled, called => Has(text, called));

    static bool Has(string text, string word) => Regex.IsMatch(text, $@"\b{Regex.Escape(word)}s?\b", RegexOptions.IgnoreCase);

    internal static LocaleText? NameOf(SceneObject? thing) => Of(thing)?.name;
    internal static LocaleText? TextOf(SceneObject? thing) => Of(thing)?.text;

    /// A part has those of the whole.
    static LossWords? Of(SceneObject? thing) => thing?.GetComponentInParent<LossWords>(includeInactive: true);
}
