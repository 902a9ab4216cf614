namespace Orvane;

/// The loop hub, for the whole run, on an object that no scene owns. It serves whoever is no component: when all
/// components have had their tick, it runs the other ticks, the frame callbacks, the timers and then what other threads
/// have handed over.
/// Each of them is guarded by itself: one that fails is reported, and the others still run.
/// Code talks to it through App.
public sealed partial class GlobalComponent : GameComponent
{
    readonly Action?[] _callbacks = new Action?[Enum.GetValues<UpdateMode>().Length];
    internal readonly List<ITickProcess> tickProcesses = new(1024);
    internal readonly List<IFixedTickProcess> fixedTickProcesses = new(512);
    internal readonly List<ILateTickProcess> lateTickProcesses = new(256);

    internal event Action<bool>? OnGamePause;
    internal event Action<bool>? OnGameFocus;
    internal event Action? OnGameQuit;

    internal void Add(UpdateMode mode, Action callback) => Callbacks(mode) += callback;
    internal void Remove(UpdateMode mode, Action callback) => Callbacks(mode) -= callback;

    ref Action? Callbacks(UpdateMode mode)
    {
        if (!Enum.IsDefined(mode)) throw new ArgumentOutOfRangeException(nameof(mode), mode, null);
        return ref _callbacks[(int)mode];
    }

    protected override void OnCreated()
    {
        var game = Runtime.Current;
        game.FocusChanged += focused => Listeners.Call(OnGameFocus, focused);
        game.PauseChanged += paused => Listeners.Call(OnGamePause, paused);
        game.Quitting += () => Listeners.Call(OnGameQuit);
        game.Ticked += AfterTick;
        game.FixedTicked += AfterFixedTick;
        game.LateTicked += AfterLateTick;
    }

    protected override void OnStarted()
    {
        StartRoutine(RaiseForEver(UpdateMode.AfterFixedStep, Wait.AfterFixedStep));
        StartRoutine(RaiseForEver(UpdateMode.EndOfFrame, Wait.EndOfFrame));
    }

    System.Collections.IEnumerator RaiseForEver(UpdateMode mode, object moment)
    {
        while (true)
        {
            yield return moment;
            Listeners.Call(_callbacks[(int)mode]);
        }
    }

    void AfterTick()
    {
        Walk(tickProcesses, static process => process.OnTick(), "a tick");
        Listeners.Call(_callbacks[(int)UpdateMode.Frame]);
        UpdateAllDelayHandle();
        RunMainThreadQueue();
    }

    void AfterFixedTick()
    {
        Walk(fixedTickProcesses, static process => process.OnFixedTick(), "a fixed tick");
        Listeners.Call(_callbacks[(int)UpdateMode.FixedStep]);
    }

    void AfterLateTick()
    {
        Walk(lateTickProcesses, static process => process.OnLateTick(), "a late tick");
        Listeners.Call(_callbacks[(int)UpdateMode.LateFrame]);
    }

    /// The list may change while it is walked: one that joins is called in the same frame.
    static void Walk<T>(List<T> processes, Action<T> step, string name) where T : class
    {
        for (var i = 0; i < processes.Count; i++)
        {
            var process = processes[i];
            if (process.IsMissing()) continue;
            try { step(process); }
            catch (Exception failure) { Log.Failure(failure, process as EngineObject, name); }
        }
    }
}
