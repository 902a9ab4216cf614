namespace Orvane;

/// Base of the components that write something into their object in the current language: whenever they are switched
/// on, and when the player chooses another language.
public abstract class LocaleComponent : GameComponent
{
    bool isListening;

    /// Raised after each value that was written.
    public event EventHandler? LocaleChangedEvent;

    public static T? GetValueOrDefault<T>(LocaleVariable<T>? variable) => variable;

    /// Writes the value again now.
    public void ForceUpdate()
    {
        if (TryUpdateComponentLocalization()) OnLocaleChangedEvent();
    }

    /// Writes the value, and tells whether there was one and a place for it.
    protected abstract bool TryUpdateComponentLocalization();

    protected virtual void OnLocaleChangedEvent() => LocaleChangedEvent?.Invoke(this, EventArgs.Empty);

    protected override void OnEnabled()
    {
        ForceUpdate();
        if (isListening || !IsActiveAndEnabled) return;
        isListening = true;
        Locale.LocaleChangedEvent += WhenLanguageChanged;
    }

    protected override void OnDisabled()
    {
        isListening = false;
        Locale.LocaleChangedEvent -= WhenLanguageChanged;
    }

    void WhenLanguageChanged(object? sender, LocaleChangedEventArgs change) => ForceUpdate();
}
