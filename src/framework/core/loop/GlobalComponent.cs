namespace Orvane;

/// The engine's frame, for whoever is no component: right after the steps of all components come the ticks of others,
/// then the callbacks of that moment, then the timers. One that fails is reported, and stops nobody else.
/// It stands on an object that no scene owns. Code talks to it through App.
public sealed partial class GlobalComponent : GameComponent
{
    readonly Action?[] _callbacks = new Action?[Enum.GetValues<UpdateMode>().Length];
    internal readonly List<ITickProcess> tickProcesses = [];
    internal readonly List<IFixedTickProcess> fixedTickProcesses = [];
    internal readonly List<ILateTickProcess> lateTickProcesses = [];

    internal ref Action? Callbacks(UpdateMode mode)
    {
        if (!Enum.IsDefined(mode)) throw new ArgumentOutOfRangeException(nameof(mode), mode, null);
        return ref _callbacks[(int)mode];
    }

    protected override void OnCreated()
    {
        var game = Runtime.Current;
        game.FixedTicked += () => Call(fixedTickProcesses, static process => process.OnFixedTick(), UpdateMode.FixedStep);
        game.Ticked += () => Call(tickProcesses, static process => process.OnTick(), UpdateMode.Frame);
        game.Ticked += UpdateAllDelayHandle;
        game.LateTicked += () => Call(lateTickProcesses, static process => process.OnLateTick(), UpdateMode.LateFrame);
    }

    protected override void OnStarted()
    {
        StartRoutine(CallAtEach(Wait.AfterFixedStep, UpdateMode.AfterFixedStep));
        StartRoutine(CallAtEach(Wait.EndOfFrame, UpdateMode.EndOfFrame));
    }

    System.Collections.IEnumerator CallAtEach(object moment, UpdateMode mode)
    {
        while (true)
        {
            yield return moment;
            Listeners.Call(_callbacks[(int)mode]);
        }
    }

    /// The list may change meanwhile: one that joins is called in the same frame.
    void Call<T>(List<T> processes, Action<T> tick, UpdateMode mode) where T : class
    {
        for (var i = 0; i < processes.Count; i++)
        {
            var process = processes[i];
            if (process.IsMissing()) continue;
            try { tick(process); }
            catch (Exception failure) { Log.Failure(failure, process as EngineObject, "a tick"); }
        }
        Listeners.Call(_callbacks[(int)mode]);
    }
}
