namespace Orvane;

// The hub's timers. One made by a timer's callback waits for the next frame.
public sealed partial class GlobalComponent
{
    List<DelayHandle> _timers = [];
    List<DelayHandle> _timersToAdd = [];

    public void RegisterDelayHandle(DelayHandle timer) => _timersToAdd.Add(timer);

    /// New lists, since one of the timers that are being updated may have asked for this.
    public void CancelAllDelayHandle()
    {
        foreach (var timer in _timers) timer.Cancel();
        _timers = [];
        _timersToAdd = [];
    }

    public void PauseAllDelayHandle()
    {
        foreach (var timer in _timers) timer.Pause();
    }

    public void ResumeAllDelayHandle()
    {
        foreach (var timer in _timers) timer.Resume();
    }

    void UpdateAllDelayHandle()
    {
        _timers.AddRange(_timersToAdd);
        _timersToAdd.Clear();
        foreach (var timer in _timers) timer.Update();
        _timers.RemoveAll(static timer => timer.IsDone);
    }
}
