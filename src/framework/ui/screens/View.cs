namespace Orvane.UI;

/// The content of a screen: its widgets and what they do. It is initialized once, before the screen is seen.
public abstract class View : GameComponent
{
    [Designer] protected bool enabledSound;
    [Designer] protected Audio? audioOpen;
    [Designer] protected Audio? audioClose;
    [Designer] protected ScriptableEventAudio playAudioEvent;
    bool _isInitialized;

    /// Called once the player has closed the screen.
    public Action? ActionClose { get; set; }

    /// Wires the widgets and fills the content. The screen waits for it, still transparent.
    public abstract Task Initialize();

    public Task InitializeAsync()
    {
        if (_isInitialized) return Task.CompletedTask;
        _isInitialized = true;
        PlaySoundOpen();
        return Initialize();
    }

    public virtual void PlaySoundOpen() => Play(audioOpen);

    /// For the view's own way out, just before it closes its screen.
    public virtual void PlaySoundClose() => Play(audioClose);

    /// Closes the popup that holds the view, then calls. While popups come or go, the player has to tap again.
    public void ClosePopup(Action? then = null)
    {
        if (SceneFlow.PopupHelper.Close(Transform) is { } closing) closing.OnTerminate += () => then?.Invoke();
    }

    /// The player has tapped the close button, or a button that does no more than that.
    public virtual void CloseByPlayer()
    {
        PlaySoundClose();
        ClosePopup(ActionClose);
    }

    void Play(Audio? cue)
    {
        if (enabledSound) playAudioEvent.Play(cue);
    }
}

/// When a screen initializes its view.
public enum ViewInitMode
{
    /// While it is loaded.
    Initialize = 0,
    /// Just before it is shown for the first time.
    BeforeFirstEnter = 1,
}
