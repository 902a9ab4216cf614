namespace Orvane.SceneFlow;

/// Remembers the language whenever the player chooses another one.
public class LanguageInitialization : Initialize
{
    /// The language of the last time is spoken already.
    [Designer] BoolVariable isInitialized;

    public override void Init()
    {
        Locale.LocaleChangedEvent += OnLocaleChanged;
        if (!isInitialized.Value) UserData.LoadLanguageSetting(LocaleSettings.DetectDeviceLanguage);
    }

    protected override void OnDestroyed() => Locale.LocaleChangedEvent -= OnLocaleChanged;

    static void OnLocaleChanged(object? sender, LocaleChangedEventArgs change)
    {
        if (Locale.CurrentLanguage is { } language) UserData.SetCurrentLanguage(language);
    }
}
