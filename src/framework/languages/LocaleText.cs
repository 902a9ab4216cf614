namespace Orvane;

/// A text of the game in all its languages.
public class LocaleText : LocaleAsset<string, TextLocaleItem>
{
    /// In the current language, with these in the places of {0}, {1} and so on.
    public string Fill(params string[] args) => LocaleTextComponent.Fill(Value, args);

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
