using System.Collections;

namespace Orvane;

/// The frame, the window's notices, routines and timers for whoever is no component. A component has its own: Tick, After,
/// StartRoutine. Main thread only, except RunOnMainThread and the wrappers that ToMainThread makes.
public static partial class App
{
    public static readonly DateTime UnixEpoch = DateTime.UnixEpoch;

    [PerGame] static GlobalComponent? globalComponent;

    static GlobalComponent Hub => globalComponent
        ?? throw new InvalidOperationException("There is no loop hub; call App.Init before the first scene is loaded.");

    /// Starts the framework. The program calls it once, before the first scene is loaded.
    public static void Init()
    {
        var holder = new SceneObject("App");
        globalComponent = holder.AddComponent<GlobalComponent>();
        Data.Init();
        SetAppFirstOpenTimestamp();
        Runtime.Current.Scenes.KeepForever(holder);
    }

    /// When the game was started for the first time, in local time.
    public static DateTime GetAppFirstOpenTimestamp => Data.Load(Invariant.FIRST_OPEN_TIMESTAMP_KEY, UnixEpoch);

    public static void SetAppFirstOpenTimestamp()
    {
        if (!Data.HasKey(Invariant.FIRST_OPEN_TIMESTAMP_KEY))
            Data.Save(Invariant.FIRST_OPEN_TIMESTAMP_KEY, Calendar.Now);
    }

    public static float DeltaTime(TimeMode mode) => mode == TimeMode.Normal ? Time.Delta : Time.UnscaledDelta;

    public static void Add(UpdateMode mode, Action callback) => Hub.Callbacks(mode) += callback;
    public static void Remove(UpdateMode mode, Action callback) => Hub.Callbacks(mode) -= callback;

    public static void AddTick(ITickProcess process) => Hub.tickProcesses.Add(process);
    public static void AddFixedTick(IFixedTickProcess process) => Hub.fixedTickProcesses.Add(process);
    public static void AddLateTick(ILateTickProcess process) => Hub.lateTickProcesses.Add(process);
    public static void RemoveTick(ITickProcess process) => Hub.tickProcesses.Remove(process);
    public static void RemoveFixedTick(IFixedTickProcess process) => Hub.fixedTickProcesses.Remove(process);
    public static void RemoveLateTick(ILateTickProcess process) => Hub.lateTickProcesses.Remove(process);

    // A callback stands in each of these lists once; adding it again moves it to the end.

    public static void AddPauseCallback(Action<bool> callback)
    {
        Runtime.Current.PauseChanged -= callback;
        Runtime.Current.PauseChanged += callback;
    }

    public static void AddFocusCallback(Action<bool> callback)
    {
        Runtime.Current.FocusChanged -= callback;
        Runtime.Current.FocusChanged += callback;
    }

    public static void AddQuitCallback(Action callback)
    {
        Runtime.Current.Quitting -= callback;
        Runtime.Current.Quitting += callback;
    }

    public static void RemovePauseCallback(Action<bool> callback) => Runtime.Current.PauseChanged -= callback;
    public static void RemoveFocusCallback(Action<bool> callback) => Runtime.Current.FocusChanged -= callback;
    public static void RemoveQuitCallback(Action callback) => Runtime.Current.Quitting -= callback;

    /// The routine outlives every scene.
    public static AsyncProcessHandle StartCoroutine(IEnumerator routine) => Hub.StartCoroutineInternal(routine);
    public static void StopCoroutine(AsyncProcessHandle handle) => Hub.StopCoroutineInternal(handle);

    /// Whether the failure of a routine is also logged, or only told to its handle.
    public static void DisableThrowException() => Hub.ThrowException = false;
    public static void EnableThrowException() => Hub.ThrowException = true;

    public static void RunOnMainThread(Action action) => Hub.RunOnMainThreadImpl(action);
    public static Action ToMainThread(Action? action) => Hub.ToMainThreadImpl(action);
    public static Action<T> ToMainThread<T>(Action<T>? action) => Hub.ToMainThreadImpl(action);
    public static Action<T1, T2> ToMainThread<T1, T2>(Action<T1, T2>? action) => Hub.ToMainThreadImpl(action);
    public static Action<T1, T2, T3> ToMainThread<T1, T2, T3>(Action<T1, T2, T3>? action) =>
        Hub.ToMainThreadImpl(action);

    /// The console's lines; whoever listens to the log still gets them.
    public static void EnableEngineDebugLog(bool enabled) => Log.IsSilent = !enabled;
}
