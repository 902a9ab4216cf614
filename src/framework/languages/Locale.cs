namespace Orvane;

/// The language that the game speaks now. Localized assets answer in it, and components redraw when it changes.
public sealed class Locale
{
    [PerGame] static Locale? instance;
    Language? _currentLanguage = Language.English;

    Locale() { }

    /// Raised with this object as the sender.
    public event EventHandler<LocaleChangedEventArgs>? OnLocaleChangedEvent;

    public static Locale Instance
    {
        get
        {
            if (instance != null) return instance;
            instance = new();
            CurrentLanguage = LocaleSettings.AvailableLanguages is [var first, ..] ? first : null;
            return instance;
        }
    }

    public static Language? CurrentLanguage
    {
        get => Instance._currentLanguage;
        set
        {
            var previous = Instance._currentLanguage;
            if (previous == value) return;
            Instance._currentLanguage = value;
            Instance.OnLanguageChanged(new(previous, value));
        }
    }

    /// Read it, add or remove a handler, and write it back.
    public static EventHandler<LocaleChangedEventArgs>? LocaleChangedEvent
    {
        get => Instance.OnLocaleChangedEvent;
        set => Instance.OnLocaleChangedEvent = value;
    }

    /// Speaks as the player's system does.
    public static void SetSystemLanguage() => CurrentLanguage = Language.FromDevice(Device.LanguageName);

    public static List<ScriptableLocaleBase> FindAllLocalizedAssets() => FindAllLocalizedAssets<ScriptableLocaleBase>();
    public static List<T> FindAllLocalizedAssets<T>() where T : ScriptableLocaleBase => Content.LoadedAssets<T>();

    /// One text that can't be changed does not keep the others in the old language.
    public void OnLanguageChanged(LocaleChangedEventArgs args)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(OnLocaleChangedEvent))
            try { handler(this, args); }
            catch (Exception failure) { Log.Failure(failure, handler.Target as EngineObject, handler.Method.Name); }
    }
}

public sealed class LocaleChangedEventArgs(Language? previous, Language? current) : EventArgs
{
    public Language? Previous { get; } = previous;
    public Language? Current { get; } = current;
}
