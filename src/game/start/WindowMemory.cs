/// The window comes back where the player left it, as large, and over the full screen or not. That belongs to this
/// computer, not to the progress.
public class WindowMemory : GameComponent
{
    const string Key = "window_place";

    /// Whoever pulls a window moves it in each frame: only where it rests is kept.
    const float Rest = 0.5f;

    WindowPlace? seen, saved;
    float restsSince;

    /// Before there is a window.
    public static WindowPlace? Read(string dataFolder) => Preferences.Peek<WindowPlace?>(dataFolder, Key, null);

    protected override void OnStarted() => seen = saved = GameWindow.Place;

    protected override void Tick()
    {
        var place = GameWindow.Place;
        if (place != seen) (seen, restsSince) = (place, Time.UnscaledNow);
        if (Time.UnscaledNow >= restsSince + Rest) Remember();
    }

    protected override void OnDestroyed()
    {
        seen = GameWindow.Place;
        Remember();
    }

    void Remember()
    {
        if (seen == saved) return;
        saved = seen;
        Preferences.Save(Key, saved);
        Preferences.TrySaveAll();
    }
}
