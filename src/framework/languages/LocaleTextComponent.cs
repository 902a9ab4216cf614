using System.Globalization;

namespace Orvane;

/// Shows a text in the current language, with numbers and names in the places of {0}, {1} and so on. What players have
/// written goes through `Text.Plain` first.
public class LocaleTextComponent : LocaleComponentGeneric<LocaleText, string>
{
    [Designer] string[] formatArgs = [];

    public string[] FormatArgs { get => formatArgs; set => UpdateArgs(value); }

    /// Without any, the text is shown as it stands.
    public void UpdateArgs(params string[]? args)
    {
        formatArgs = args ?? [];
        ForceUpdate();
    }

    /// Another text with what belongs into it, at once: it may have more places than the one before had words for.
    public void Show(LocaleText? text, params string[]? args)
    {
        formatArgs = args ?? [];
        Variable = text;
    }

    protected override void Bind() => BindText(this);

    protected override object? GetLocaleValue() => Fill(GetValueOrDefault(Variable), formatArgs);

    internal static string Fill(string? text, string[] args) => string.IsNullOrEmpty(text) || args.Length == 0
        ? text ?? "" : string.Format(CultureInfo.InvariantCulture, text, args);

    internal static void BindText(LocaleComponentGenericBase target)
    {
        if (!target.TrySetComponentAndPropertyIfNotSet<Text>(nameof(Text.Value)))
            target.TrySetComponentAndPropertyIfNotSet<TextRenderer>(nameof(TextRenderer.Text));
    }
}
