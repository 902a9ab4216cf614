using Lavafall.Engine;

namespace Orvane;

/// The loop hub: the one component that drives all others, for the whole run, on an object that no scene owns.
/// A frame runs the ticks, the frame callbacks, the timers and then what other threads have handed over.
/// Each of them is guarded by itself: one that fails is reported, and the others still run.
/// Code talks to it through App.
public sealed partial class GlobalComponent : EngineComponent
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

    protected override void WhenCreated()
    {
        var game = Runtime.Current;
        game.FocusChanged += focused => Raise(OnGameFocus, focused);
        game.PauseChanged += paused => Raise(OnGamePause, paused);
        game.Quitting += () => Raise(OnGameQuit);
    }

    protected override void WhenStarted()
    {
        StartRoutine(RaiseForEver(UpdateMode.AfterFixedStep, Wait.AfterFixedStep));
        StartRoutine(RaiseForEver(UpdateMode.EndOfFrame, Wait.EndOfFrame));
    }

    System.Collections.IEnumerator RaiseForEver(UpdateMode mode, object moment)
    {
        while (true)
        {
            yield return moment;
            Raise(_callbacks[(int)mode]);
        }
    }

    // The lists may change while they are walked: one that joins is called in the same frame.

    protected override void EachFrame()
    {
        for (var i = 0; i < tickProcesses.Count; i++)
        {
            var process = tickProcesses[i];
            if (process.IsMissing()) continue;
            try { process.OnTick(); }
            catch (Exception failure) { Log.Failure(failure, process as EngineObject, "a tick"); }
        }
        Raise(_callbacks[(int)UpdateMode.Frame]);
        UpdateAllDelayHandle();
        RunMainThreadQueue();
    }

    protected override void EachFixedStep()
    {
        for (var i = 0; i < fixedTickProcesses.Count; i++)
        {
            var process = fixedTickProcesses[i];
            if (process.IsMissing()) continue;
            try { process.OnFixedTick(); }
            catch (Exception failure) { Log.Failure(failure, process as EngineObject, "a fixed tick"); }
        }
        Raise(_callbacks[(int)UpdateMode.FixedStep]);
    }

    protected override void EachLateFrame()
    {
        for (var i = 0; i < lateTickProcesses.Count; i++)
        {
            var process = lateTickProcesses[i];
            if (process.IsMissing()) continue;
            try { process.OnLateTick(); }
            catch (Exception failure) { Log.Failure(failure, process as EngineObject, "a late tick"); }
        }
        Raise(_callbacks[(int)UpdateMode.LateFrame]);
    }

    /// A callback that fails is reported, and the others are still called.
    internal static void Raise(Action? callbacks)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks)) Call(callback);
    }

    static void Raise(Action<bool>? callbacks, bool value)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
            try { callback(value); }
            catch (Exception failure) { Log.Failure(failure, callback.Target as EngineObject, callback.Method.Name); }
    }

    static void Call(Action callback)
    {
        try { callback(); }
        catch (Exception failure) { Log.Failure(failure, callback.Target as EngineObject, callback.Method.Name); }
    }
}
