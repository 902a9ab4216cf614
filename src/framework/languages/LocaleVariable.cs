namespace Orvane;

/// Base of everything that differs by language.
public abstract class ScriptableLocaleBase : DataAsset
{
    public abstract LocaleItemBase[] LocaleItems { get; }
    public abstract Type GetGenericType { get; }
}

/// A shared value with one form for each language.
public abstract class LocaleVariable<T> : ScriptableLocaleBase
{
    public LocaleItem<T>[] TypedLocaleItems => (LocaleItem<T>[])LocaleItems;
    public override Type GetGenericType => typeof(T);

    /// For the current language, even when designers left it empty; without an entry for it, the first one.
    public T? Value => TryGetLocaleValue(Locale.CurrentLanguage, out var value) ? value : FirstValue;

    public T? FirstValue => TypedLocaleItems is [var first, ..] ? first.Value : default;

    public bool HasLocale(Language? language) => TryGetLocaleValue(language, out _);

    public bool TryGetLocaleValue(Language? language, out T? value)
    {
        foreach (var item in TypedLocaleItems)
            if (item.Language == language)
            {
                value = item.Value;
                return true;
            }
        value = default;
        return false;
    }

    public static implicit operator T?(LocaleVariable<T>? asset) => asset.IsMissing() ? default : asset.Value;
}
