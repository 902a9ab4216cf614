/*
 * Holds a string for each language and reports, when content is checked, the spoken languages in
 * which it is missing, empty or has other places than the first entry. Fill puts arguments into
 * the current language's value. Both SetLocaleItems overloads replace the entries as a whole: the
 * list is turned into an array, and each item becomes a new TextLocaleItem.
 */
using System.Linq;
using System.Text.RegularExpressions;

namespace Orvane;

/// A text of the game in all its languages.
public class LocaleText : LocaleAsset<string, TextLocaleItem>, IFindsMistakes
{
    /// In the current language, with these in the places of {0}, {1} and so on.
    public string Fill(params string[] args) => LocaleTextComponent.Fill(Value, args);

    IEnumerable<string> IFindsMistakes.FindMistakes(CheckedContent all)
    {
        foreach (var language in LocaleSettings.SpokenIn(all))
            if (!TryGetLocaleValue(language, out var text) || string.IsNullOrEmpty(text))
                yield return $"is missing in {language.Name} (\"{language.Code}\")";
            else if (!Places(text).SetEquals(Places(FirstValue ?? "")))
                yield return $"has other places in {language.Name} than in the first language: {text}";
    }

    /// <summary>
    /// As a set, so order and repetition don't matter to the comparison: "{1}: {0}, {0}" equals
    /// "{0} {1}".
    /// </summary>
    static HashSet<string> Places(string text) => [.. Regex.Matches(text, "{.*?}").Select(place => place.Value)];

    public void SetLocaleItems(List<LocaleItem<string>> items)
    {
        ArgumentNullException.ThrowIfNull(items);
        SetLocaleItems(items.ToArray());
    }

    public void SetLocaleItems(LocaleItem<string>[] items)
    {
        if (items == null) throw new ArgumentException(nameof(items));
        this.items = Array.ConvertAll(items, item => new TextLocaleItem(item.Language, item.Value));
    }
}

public class TextLocaleItem : LocaleItem<string>
{
    public TextLocaleItem() { }
    public TextLocaleItem(Language language, string? value) : base(language, value) { }
}

public class ScriptableEventLocaleText : ScriptableEvent<LocaleText>;
