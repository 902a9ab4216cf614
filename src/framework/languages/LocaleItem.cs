/*
 * Pairs a language, English unless set, with a value that can be reached typed or as a plain
 * object.
 */
namespace Orvane;

/// What a localized asset holds for one language.
public abstract class LocaleItemBase
{
    [Designer] protected Language language = Language.English;

    public Language Language => language;
    public abstract object? ObjectValue { get; set; }
}

public class LocaleItem<T> : LocaleItemBase
{
    [Designer] protected T? value;

    public LocaleItem() { }
    public LocaleItem(Language language, T? value) => (this.language, this.value) = (language, value);

    public T? Value { get => value; set => this.value = value; }
    /// <summary>
    /// Shares the field with Value; assigning an object of an unfitting type throws at the cast.
    /// </summary>
    public override object? ObjectValue { get => value; set => this.value = (T?)value; }
}
