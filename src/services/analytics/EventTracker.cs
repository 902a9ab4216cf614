/*
 * Ties an events client to the life of a scene object that is kept across scenes. Focus, pause,
 * quit and enabling each change a flag and meet in `ApplyState`, which tells the client whether to
 * rest. `Tick` drives the client in each frame, and destruction disposes of it. These calls go
 * through `Try`, which holds back failures and ends all further steps once the client is disposed.
 */
namespace Quenbys.Analytics;

/// Keeps the events client going: a step in each frame, and a rest while the game isn't in the foreground. It outlives
/// all scenes. What fails here is told once, and never reaches the game.
public sealed class EventTracker : GameComponent
{
    /// How long the end of the game waits for the last reports to be on the disk.
    static readonly TimeSpan Farewell = TimeSpan.FromSeconds(1);

    IEventClient? client;
    bool paused, focused = true, quitting;
    bool stopped;                                         // the client has closed
    bool isTroubleTold;

    public static EventTracker Create(EventOptions options)
    {
        var game = Runtime.Current.Options;
        var client = new EventClient(options, new(game.ApplicationId, game.ApplicationVersion, game.DataFolder)
        {
            ReadText = static name => Preferences.Load<string?>(name, null),
            ReadNumber = Preferences.Load,
        });
        return Create(client);
    }

    internal static EventTracker Create(IEventClient client)
    {
        var holder = new SceneObject("Realtime Events");
        Runtime.Current.Scenes.KeepForever(holder);
        var tracker = holder.AddComponent<EventTracker>();
        (tracker.client, tracker.focused) = (client, Runtime.Current.HasFocus);
        // `Try` skips every call made before the client is set, so the state has to be applied
        // again here.
        tracker.ApplyState();
        return tracker;
    }

    public IEventClient Client => client!;

    public void Flush()
    {
        // This runs outside `Try`: a failure reaches the caller.
        Client.CheckUsable(mainThread: true);
        RefreshFocus();
        Client.Flush();
    }

    protected override void OnCreated()
    {
        App.AddFocusCallback(OnFocus);
        App.AddPauseCallback(OnPause);
        App.AddQuitCallback(OnQuit);
    }

    protected override void OnEnabled() => ApplyState();

    protected override void Tick()
    {
        if (stopped) return;
        RefreshFocus();
        Try(static client => client.Tick());
        if (!isTroubleTold && Client.Ready.IsCompletedSuccessfully && Client.LastError is { } trouble) Tell(trouble);
    }

    protected override void OnDisabled() => ApplyState();

    protected override void OnDestroyed()
    {
        App.RemoveFocusCallback(OnFocus);
        App.RemovePauseCallback(OnPause);
        App.RemoveQuitCallback(OnQuit);
        Try(static client => client.Dispose());
        // Only the end of the game waits, for a second at most; a failed completion doesn't throw
        // here.
        if (quitting) Task.WaitAny([Client.Completion], Farewell);
    }

    void OnFocus(bool value)
    {
        focused = value;
        ApplyState();
    }

    void OnPause(bool value)
    {
        paused = value;
        ApplyState();
    }

    void OnQuit()
    {
        quitting = true;
        ApplyState();
    }

    void RefreshFocus()
    {
        // Catches a change of focus that no callback has told.
        if (Runtime.Current.HasFocus != focused) OnFocus(!focused);
    }

    void ApplyState()
    {
        // One reason is enough: when a pause ends without focus, `paused` is false but the client
        // still rests. `quitting` is never taken back.
        var suspended = paused || !focused || !IsActiveAndEnabled || quitting;
        Try(client => client.SetSuspended(suspended));
    }

    void Try(Action<IEventClient> step)
    {
        if (stopped || client == null) return;
        try { step(client); }
        catch (ObjectDisposedException) { stopped = true; }
        catch (Exception failure) { Tell(failure.Message); }
    }

    void Tell(string trouble)
    {
        if (!isTroubleTold) Log.Warning($"Reports about the game have to wait, or get lost: {trouble}", this);
        isTroubleTold = true;
    }
}
